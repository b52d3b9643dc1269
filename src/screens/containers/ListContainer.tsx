import { ref } from 'vue'
import { Container, HelpButton, helpArticle, TextButton } from '#blocks/page'
import { type Answers, call, defineScreen, type PageName, relay } from '#platform'
import { getState, pick } from '#requests'

type Handed =
  | 'data_title'
  | 'data_cat'
  | 'data_id'
  | 'data_type'
  | 'type'
  | 'cp_type_id'
  | 'view_level'
  | 'source'
  | 'anm_id'
  | 'time_filter'
  | 'menuCode'
  | 'yzhname'
  | 'town'

export interface ForList extends Partial<Record<Handed, string | null>> {
  title: string
  /** The list, relative to the pages; also the id of its view. */
  list_page: PageName
}

declare module '#platform' {
  interface Answers {
    /** What the button says with which the user begins and ends choosing rows. */
    changeHandler(text: string): void
  }
}

/** Articles on how these lists are used. */
const HELP: Record<string, string> = {
  to_shouli: '检疫待受理操作说明',
  to_jianyi: '检疫待检疫操作说明',
  to_chuzheng: '检疫待出证操作说明',
  met_colony: '圈舍管理操作说明',
  met_eartag: '耳标管理操作说明',
  met_shenbaoEdit: '申报修改操作说明',
}

/** What a list learns of the entry from which it was opened. */
const handedOn = (given: ForList) => ({
  ...pick(
    given,
    'data_title',
    'data_id',
    'type',
    'cp_type_id',
    'view_level',
    'source',
    'anm_id',
    'time_filter',
    'menuCode',
  ),
  data_type: given.data_type ?? '',
  data_cat: given.data_cat ?? given.data_title,
  cat_id: 110,
  yzhname: given.yzhname ?? '',
  town: given.town ?? '',
})

/** The frame around most lists of the client. */
export default defineScreen<ForList, Pick<Answers, 'changeHandler'>>(view => {
  const { title, list_page, data_title } = view.extras
  const { rolecode } = getState()
  const help = HELP[data_title ?? '']
  const choosing = ref('选择')
  view.functions({
    changeHandler(text) {
      choosing.value = text
    },
  })

  const buttons = () => [
    help && <HelpButton title={help} article={helpArticle(data_title)} />,
    data_title === 'to_chuzheng' && rolecode !== 'JJR' && (
      <TextButton onClick={() => call(list_page, 'enableSelect')}>{choosing.value}</TextButton>
    ),
    list_page === 'lanshe_list_sub' && (
      <TextButton onClick={() => view.open('pages/lanshe_add_form', { reuse: true })}>添加</TextButton>
    ),
    list_page === 'sy/xiaoshou_detail_yzh' && title === '诊疗记录' && (
      <TextButton onClick={() => call(list_page, 'backOld')}>查看旧版</TextButton>
    ),
  ]

  return () => (
    <Container
      title={title}
      {...relay(`pages/${list_page}`, { id: list_page, extras: handedOn(view.extras) })}
      v-slots={{ right: buttons }}
    />
  )
})
