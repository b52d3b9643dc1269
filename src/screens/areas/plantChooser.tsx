import type { VNodeChild } from 'vue'
import { ListPage, Row, usePagedList } from '#blocks/list'
import { defineScreen, type Screen, type View } from '#platform'
import type { tzapp } from '#requests'

type Plant = Pick<tzapp.Slaughterhouse, 'cp_guid' | 'cp_name'>

interface Chooser<X> {
  /** Where the slaughterhouses of the working area come from, all at once. */
  load: typeof tzapp.GetCpTuzaichangChoose
  choose: (view: View<X>, plant: Plant) => void
  /** What else can be chosen; it stands above them. */
  above?: (choose: (plant: Plant) => void) => VNodeChild
}

export const plantChooser = <X extends object>({ load, choose, above }: Chooser<X>): Screen<X> =>
  defineScreen<X>(view => {
    const plants = usePagedList({ load: ask => ask(load, []), rows: reply => reply, isLast: () => true })
    const row = (plant: tzapp.Slaughterhouse) => (
      <Row title={plant.cp_name} onOpen={() => choose(view, plant)}>
        <span>{plant.address}</span>
      </Row>
    )
    return () => (
      <ListPage title="选择屠宰场" list={plants} row={row} empty="当前区域暂无屠宰场">
        {above?.(plant => choose(view, plant))}
      </ListPage>
    )
  })
