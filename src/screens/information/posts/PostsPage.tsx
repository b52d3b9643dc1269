import { hosting, TextButton } from '#blocks/page'

/** What users of the area offer and look for, and the way to say so oneself. */
export default hosting((_, view) => ({
  title: '供求信息',
  address: 'pages/yzzx_gqxx_list_sub',
  buttons: () => <TextButton onClick={() => view.open('pages/yzzx_gqxx_form')}>发布</TextButton>,
}))
