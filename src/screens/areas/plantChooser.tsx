import type { Component, VNodeChild } from 'vue'
import { PagedList } from '../../blocks/list/PagedList'
import { Row } from '../../blocks/list/Row'
import { usePagedList } from '../../blocks/list/usePagedList'
import { Page } from '../../blocks/Page'
import { defineScreen, type View } from '../../platform'
import type { GetCpTuzaichangChoose, Slaughterhouse } from '../../requests/tzapp'

export type Plant = Pick<Slaughterhouse, 'cp_guid' | 'cp_name'>

interface Chooser<X> {
  /** Where the slaughterhouses of the working area come from, all at once. */
  load: typeof GetCpTuzaichangChoose
  choose: (view: View<X>, plant: Plant) => void
  /** What else can be chosen; it stands above them. */
  above?: (choose: (plant: Plant) => void) => VNodeChild
}

export const plantChooser = <X extends object>({ load, choose, above }: Chooser<X>): Component =>
  defineScreen<X>(view => {
    const plants = usePagedList({ load: ask => ask(load, []), rows: reply => reply, isLast: () => true })
    const row = (plant: Slaughterhouse) => (
      <Row title={plant.cp_name} onOpen={() => choose(view, plant)}>
        <span>{plant.address}</span>
      </Row>
    )
    return () => (
      <Page title="选择屠宰场">
        <PagedList list={plants} row={row} empty="当前区域暂无屠宰场">
          {above?.(plant => choose(view, plant))}
        </PagedList>
      </Page>
    )
  })
