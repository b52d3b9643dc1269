import { Cell, CellGroup } from 'vant'
import { randomWord } from '#blocks/photos'
import { toast, useView } from '#platform'

export type Seen = Record<'archive' | 'immunisations', boolean>

interface FarmLinksProps {
  farm: Record<'cp_guid' | 'cp_name' | 'cp_town', string>
  /** Where the official has to look at both: it is noted here, and shown. */
  seen?: Seen
}

/** The ways to what is known of the farm for which an official works. */
export function FarmLinks({ farm, seen }: FarmLinksProps) {
  const view = useView()

  const showArchive = (): unknown =>
    view.open('pages/yangzhidangan_navs', {
      extras: { data_id: farm.cp_guid, data_title: 'gly_to_cpinfo', source: 'jy_shenbao_form2' },
      reuse: true,
    })

  const showImmunisations = (): unknown =>
    view.open('pages/common-main', {
      id: `common-main#${randomWord(20)}`,
      extras: {
        title: `${farm.cp_name} 防疫记录`,
        list_page: 'history_listsub_sh',
        yzhname: farm.cp_name,
        town: farm.cp_town,
      },
    })

  function link(title: string, what: keyof Seen, open: () => unknown) {
    async function follow(): Promise<void> {
      if (!farm.cp_guid) return toast('请先选择养殖户！')
      if ((await open()) && seen) seen[what] = true
    }
    return <Cell title={title} value={seen?.[what] ? '已查看' : undefined} isLink onClick={follow} />
  }

  return (
    <CellGroup inset>
      {link('点击查看养殖档案', 'archive', showArchive)}
      {link('点击查看防疫记录', 'immunisations', showImmunisations)}
    </CellGroup>
  )
}
