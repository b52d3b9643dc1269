import { PAGE_SIZE, usePagedList } from '#blocks/list'
import { useView } from '#platform'
import { app } from '#requests'

interface Declarations {
  filter: () => string
  /** The day of the history, if only one is wanted. */
  date?: () => string
  /** What the official wants to do with them; the processing screen offers it. */
  mode?: string
  /** The menu entry from which they were opened. */
  czid?: string
  loaded?: (reply: app.DeclarationList) => void
}

export const SEARCH = '输入乡镇、养殖户姓名或电话查询'

/** Declarations of the working area, and the way to each of them. */
export function useDeclarations({ filter, date, mode = '', czid = '', loaded }: Declarations) {
  const view = useView()
  const list = usePagedList({
    load: (ask, page, keyword) => ask(app.GetShenbaoInfoList2, [filter(), keyword, PAGE_SIZE, page, date?.() ?? '']),
    rows: (reply: app.DeclarationList) => reply.list,
    pageKey: '$jysq_indexPage',
    loaded,
  })
  const open = ({ shenbao_guid, cp_guid, hege_no }: app.DeclarationRow): unknown =>
    view.open('pages/jy_shenbao_form_detail', {
      extras: { shenbao_guid, data_id: cp_guid, data_title: mode, cert_no: hege_no ?? '', czid },
    })
  return { list, open }
}
