import { hosting } from '#blocks/page'
import { type PageIn, relay } from '#platform'

interface ForList {
  title: string
  /** The list, without its folder; also the id of its view. */
  list_page: PageIn<'tzpages/'>
  data_title?: string | null
}

const around = ({ title, list_page, data_title }: ForList) => ({
  title,
  ...relay(`tzpages/${list_page}`, { id: list_page, extras: { data_title } }),
})

/** The title bar over most lists of a slaughterhouse. */
export const common = hosting<ForList>(around)

type Purpose = Pick<ForList, 'data_title'>

export const dailyTotals = hosting<Purpose>(({ data_title }) =>
  around({ title: '历史统计', list_page: 'history_list_sub', data_title }),
)

export const stockRecords = hosting<Purpose>(({ data_title }) =>
  around({ title: '存栏记录', list_page: 'history_list_sub2', data_title }),
)

export const waitingBatches = hosting<Purpose>(({ data_title }) =>
  around({ title: '待进厂', list_page: 'daijinchang_list', data_title }),
)

export const entries = hosting<Purpose>(({ data_title }) =>
  around({ title: '进厂登记记录', list_page: 'jingchang_list_sub', data_title }),
)

export const meatInspections = hosting<Purpose>(({ data_title }) =>
  around({ title: '屠宰肉品检验记录', list_page: 'rppzjc_list_sub', data_title }),
)

export const disinfections = hosting<Purpose & { title?: string }>(({ title = '消毒记录', data_title }) =>
  around({ title, list_page: 'xiaodu_list', data_title }),
)
