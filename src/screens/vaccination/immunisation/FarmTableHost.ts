import { hosting } from '#blocks/page'

export default hosting(() => ({ title: '免疫登记', address: 'pages/mianyi_tab_table(fyy)' }))
