import { pathOf } from '../../../blocks/form/PickField'
import { PagedList } from '../../../blocks/list/PagedList'
import { Row } from '../../../blocks/list/Row'
import { usePagedList } from '../../../blocks/list/usePagedList'
import { Page } from '../../../blocks/Page'
import { callIn, defineScreen, storage } from '../../../platform'
import { GetAreaTreeCombo } from '../../../requests/app'
import type { Ask } from '../../../requests/ask'
import { GetCpTuzaichangListOption, type Slaughterhouse } from '../../../requests/tzapp'

/** Chooses the slaughterhouse to which animals go, within the area of their destination. */
export default defineScreen<{ areaname?: string }>(view => {
  const names = view.extras.areaname ?? storage.get('$filterTZC_areaname') ?? ''

  /** The opener knows the area by its names only, "province,city,county". */
  async function findArea(ask: Ask): Promise<string | undefined> {
    if (!names) return ''
    const areas = await ask(GetAreaTreeCombo, [''])
    return areas && (pathOf(areas, names.split(',')).at(-1)?.value ?? '')
  }

  let area: string | undefined
  const list = usePagedList({
    async load(ask, page, keyword) {
      area ??= await findArea(ask)
      return area === undefined ? undefined : ask(GetCpTuzaichangListOption, [20, page, area, keyword])
    },
    rows: reply => reply.list,
  })

  function choose({ cp_name, cp_guid }: Slaughterhouse): void {
    callIn(view.opener, 'set_chekced_truckno1', { et_name: cp_name, des_guid: cp_guid })
    view.close()
  }

  return () => (
    <Page title="选择屠宰场">
      <PagedList
        list={list}
        search="输入关键字查找"
        row={plant => (
          <Row key={plant.cp_guid} title={plant.cp_name} onOpen={() => choose(plant)}>
            <span>{plant.address}</span>
            <span>
              {plant.responsor} {plant.telno}
            </span>
          </Row>
        )}
      />
    </Page>
  )
})
