import { Cell } from 'vant'
import type { FunctionalComponent } from 'vue'
import { type PageName, toast, type View } from '#platform'
import { type app, hasPrivilege } from '#requests'
import './detail.css'

/** Leads to other records of a counterpart. */
export interface RecordLink {
  title: string
  /** How many there are, where that is known; then nothing opens without any. */
  count?: number
  open: () => unknown
}

function follow({ title, count, open }: RecordLink): void {
  if (count === undefined || count > 0) open()
  else toast(`暂无${title}信息`)
}

export const RecordLinks: FunctionalComponent<{ links: RecordLink[] }> = ({ links }) => (
  <nav class="card record-links">
    {links.map(link => (
      <Cell key={link.title} title={link.title} value={link.count?.toString()} isLink onClick={() => follow(link)} />
    ))}
  </nav>
)
RecordLinks.props = ['links']

export const countOf = (figure: unknown): number => Number(figure) || 0

/** One list of a counterpart, under its title. */
export const listLink = (view: View, data_id: string, title: string, target: PageName, count?: number): RecordLink => ({
  title,
  count,
  open: () => void view.open('pages/cp_Info_list_main', { extras: { data_id, title, target } }),
})

/** What supervision has found. */
export const findingLinks = (view: View, { cp_guid, tznum, vionum }: app.Counterpart): RecordLink[] => [
  listLink(view, cp_guid, '检查记录', 'cp_Info_tz_list', countOf(tznum)),
  listLink(view, cp_guid, '违规记录', 'cp_Info_wg_list', countOf(vionum)),
]

/** From which view, declaration and certificate the user comes; the farm archive wants to know. */
export interface Origin {
  source?: string | null
  czid?: string | null
  shenbao_guid?: string | null
}

export function archiveLink(view: View<Origin>, data_id: string): RecordLink {
  const { source, czid, shenbao_guid } = view.extras
  const extras = { data_title: 'gly_to_cpinfo', data_id, source, czid, shenbao_guid }
  return { title: '养殖档案', open: () => void view.open('pages/yangzhidangan_navs', { extras }) }
}

export const mayFile = (): boolean => hasPrivilege('counterpart_add')
