import { Cell } from 'vant'
import type { FunctionalComponent } from 'vue'
import { type Link, link, type Opens, type PageName, tapOf, toast, useView, type View } from '#platform'
import { type app, type Code, codeOf, hasPrivilege } from '#requests'
import { BROKER_TYPE } from '../filing/brokerType'
import { isVetDrugBusiness } from './businessKinds'
import './detail.css'

/** Leads to other records of a counterpart. */
export interface RecordLink {
  title: string
  /** How many there are, where that is known; then nothing opens without any. */
  count?: number
  open: Opens
}

export const RecordLinks: FunctionalComponent<{ links: RecordLink[] }> = ({ links }) => {
  const view = useView()
  return (
    <nav class="card record-links">
      {links.map(({ title, count, open }) => {
        const tap = tapOf(open, view)
        const follow = count === 0 ? () => toast(`暂无${title}信息`) : tap
        return (
          <Cell
            key={title}
            title={title}
            value={count?.toString()}
            isLink={!!tap}
            class={!tap && 'record-unlinked'}
            onClick={tap && follow}
          />
        )
      })}
    </nav>
  )
}

export const countOf = (figure: unknown): number => Number(figure) || 0

/** One list of a counterpart, under its title. */
export const listLink = (data_id: string, title: string, target: PageName, count?: number): RecordLink => ({
  title,
  count,
  open: { ...link('pages/cp_Info_list_main', { extras: { data_id, title, target } }), hosts: `pages/${target}` },
})

/** What supervision has found. */
export const findingLinks = ({ cp_guid, tznum, vionum }: app.Counterpart): RecordLink[] => [
  listLink(cp_guid, '检查记录', 'cp_Info_tz_list', countOf(tznum)),
  listLink(cp_guid, '违规记录', 'cp_Info_wg_list', countOf(vionum)),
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
  return { title: '养殖档案', open: link('pages/yangzhidangan_navs', { extras }) }
}

/** To the detail that a counterpart of this type has. */
export function toCounterpart({ cp_guid: data_id, cp_type_id }: app.CounterpartRow): Link {
  if (isVetDrugBusiness(cp_type_id)) {
    return link('pages/cp_detail_info_SLSY', { extras: { data_id, cp_type_id, title: '监管对象信息' } })
  }
  return link(codeOf(cp_type_id) === BROKER_TYPE ? 'pages/cp_detail_info_jjr' : 'pages/cp_detail_info', {
    extras: { data_id },
  })
}

/** To the form that changes a filing. That of farms would move a vet-drug business to the user's own county. */
export const toFiling = (data_id: string, cp_type_id?: Code | null, more?: { father: string }): Link =>
  isVetDrugBusiness(cp_type_id)
    ? link('pages/cp_luru_form_sy', { extras: { data_id } })
    : link('pages/cp_luru_form', { extras: { data_id, ...more } })

export const mayFile = (): boolean => hasPrivilege('counterpart_add')
