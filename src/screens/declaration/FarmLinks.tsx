import { Cell, CellGroup } from 'vant'
import { defineComponent, type PropType } from 'vue'
import { randomWord } from '#blocks/photos'
import { toast, useView } from '#platform'

/** The ways to what is known of the farm for which an official works. */
export const FarmLinks = defineComponent({
  props: {
    farm: { type: Object as PropType<Record<'cp_guid' | 'cp_name' | 'cp_town', string>>, required: true },
  },
  setup(props) {
    const view = useView()

    const showArchive = (): unknown =>
      view.open('pages/yangzhidangan_navs', {
        extras: { data_id: props.farm.cp_guid, data_title: 'gly_to_cpinfo', source: view.id },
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

    const link = (title: string, open: () => unknown) => (
      <Cell title={title} isLink onClick={() => (props.farm.cp_guid ? open() : toast('请先选择养殖户！'))} />
    )

    return () => (
      <CellGroup inset>
        {link('点击查看养殖档案', showArchive)}
        {link('点击查看防疫记录', showImmunisations)}
      </CellGroup>
    )
  },
})
