import { Cell, CellGroup } from 'vant'
import { defineComponent, type PropType } from 'vue'
import { randomWord } from '#blocks/photos'
import { toast, useView } from '#platform'

export type Seen = Record<'archive' | 'immunisations', boolean>

/** The ways to what is known of the farm for which an official works. */
export const FarmLinks = defineComponent({
  props: {
    farm: { type: Object as PropType<Record<'cp_guid' | 'cp_name' | 'cp_town', string>>, required: true },
    /** Where the official has to look at both: it is noted here, and shown. */
    seen: Object as PropType<Seen>,
  },
  setup(props) {
    const view = useView()

    const showArchive = (): unknown =>
      view.open('pages/yangzhidangan_navs', {
        extras: { data_id: props.farm.cp_guid, data_title: 'gly_to_cpinfo', source: 'jy_shenbao_form2' },
        reuse: true,
      })

    function showImmunisations(): unknown {
      const { cp_name, cp_town } = props.farm
      const extras = {
        title: `${cp_name} 防疫记录`,
        list_page: 'history_listsub_sh',
        yzhname: cp_name,
        town: cp_town,
      } as const
      return view.open('pages/common-main', { id: `common-main#${randomWord(20)}`, extras })
    }

    function link(title: string, what: keyof Seen, open: () => unknown) {
      async function follow(): Promise<void> {
        if (!props.farm.cp_guid) return toast('请先选择养殖户！')
        if ((await open()) && props.seen) props.seen[what] = true
      }
      return <Cell title={title} value={props.seen?.[what] ? '已查看' : undefined} isLink onClick={follow} />
    }

    return () => (
      <CellGroup inset>
        {link('点击查看养殖档案', 'archive', showArchive)}
        {link('点击查看防疫记录', 'immunisations', showImmunisations)}
      </CellGroup>
    )
  },
})
