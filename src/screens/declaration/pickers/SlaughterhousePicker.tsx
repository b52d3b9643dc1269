/*
 * Lists the slaughterhouses of one area and answers the opening form with the tapped one. The area
 * comes as names, so the first load turns them into an id, which later pages and searches reuse.
 */
import { pathOf } from '#blocks/form'
import { ListPage, PAGE_SIZE, Row, usePagedList } from '#blocks/list'
import { callIn, defineScreen, storage } from '#platform'
import { type Ask, app, tzapp } from '#requests'

/** Chooses the slaughterhouse to which animals go, within the area of their destination. */
export default defineScreen<{ areaname?: string }>(view => {
  // An empty `areaname` from the opener counts as given; the stored names step in when it is null
  // or undefined.
  const names = view.extras.areaname ?? storage.get('$filterTZC_areaname') ?? ''

  /** The opener knows the area by its names only, "province,city,county". */
  async function findArea(ask: Ask): Promise<string | undefined> {
    // An empty text means no particular area, also when the names lead nowhere. `undefined` means
    // that the area tree didn't arrive.
    if (!names) return ''
    const areas = await ask(app.GetAreaTreeCombo, [''])
    return areas && (pathOf(areas, names.split(',')).at(-1)?.value ?? '')
  }

  // Stays undefined after a failed lookup, so the next load tries again. An empty text counts as
  // found, since `??=` passes over it.
  let area: string | undefined
  const list = usePagedList({
    async load(ask, page, keyword) {
      area ??= await findArea(ask)
      // Without an area the load yields `undefined` rather than asking with a wrong filter, which
      // would list plants from everywhere.
      return area === undefined ? undefined : ask(tzapp.GetCpTuzaichangListOption, [PAGE_SIZE, page, area, keyword])
    },
    rows: reply => reply.list,
  })

  function choose({ cp_name, cp_guid }: tzapp.Slaughterhouse): void {
    callIn(view.opener, 'set_chekced_truckno1', { et_name: cp_name, des_guid: cp_guid })
    view.close()
  }

  return () => (
    <ListPage
      title="选择屠宰场"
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
  )
})
