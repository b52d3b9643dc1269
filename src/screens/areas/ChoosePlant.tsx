import { Cell, CellGroup } from 'vant'
import { PagedList } from '../../blocks/list/PagedList'
import { Row } from '../../blocks/list/Row'
import { usePagedList } from '../../blocks/list/usePagedList'
import { Page } from '../../blocks/Page'
import { defineScreen, storage } from '../../platform'
import { PLANT } from '../../requests/session'
import { GetCpTuzaichangChoose, type Slaughterhouse } from '../../requests/tzapp'
import { workplaceChanged } from './workplace'

/** The slaughterhouse that a supervisor of several looks at. */
export default defineScreen(view => {
  const plants = usePagedList({
    load: ask => ask(GetCpTuzaichangChoose, []),
    rows: reply => reply,
    isLast: () => true,
  })

  function choose({ cp_guid, cp_name }: Pick<Slaughterhouse, 'cp_guid' | 'cp_name'>): void {
    storage.set(PLANT.guid, cp_guid)
    storage.set(PLANT.name, cp_name)
    workplaceChanged()
    view.close()
  }

  const row = (plant: Slaughterhouse) => (
    <Row title={plant.cp_name} onOpen={() => choose(plant)}>
      <span>{plant.address}</span>
    </Row>
  )

  return () => (
    <Page title="选择屠宰场">
      <PagedList list={plants} row={row} empty="当前区域暂无屠宰场">
        {storage.get(PLANT.guid) && (
          <CellGroup>
            <Cell title="全部屠宰场" isLink onClick={() => choose({ cp_guid: '', cp_name: '' })} />
          </CellGroup>
        )}
      </PagedList>
    </Page>
  )
})
