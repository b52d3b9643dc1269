import { type ContainerFunctions, hosting } from '#blocks/page'
import { type PageIn, relay, type Screen } from '#platform'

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

/** The same over one list. */
const over = (list_page: ForList['list_page'], title: string): Screen<Purpose, ContainerFunctions> =>
  hosting<Purpose>(({ data_title }) => around({ title, list_page, data_title }))

export const dailyTotals = over('history_list_sub', '历史统计')
export const stockRecords = over('history_list_sub2', '存栏记录')
export const waitingBatches = over('daijinchang_list', '待进厂')
export const entries = over('jingchang_list_sub', '进厂登记记录')
export const meatInspections = over('rppzjc_list_sub', '屠宰肉品检验记录')

export const disinfections = hosting<Purpose & { title?: string }>(({ title = '消毒记录', data_title }) =>
  around({ title, list_page: 'xiaodu_list', data_title }),
)
