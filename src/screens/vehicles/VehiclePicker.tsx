import { type ListFunctions, ListPage, PAGE_SIZE, usePagedList } from '#blocks/list'
import { Container } from '#blocks/page'
import { type Answers, callIn, defineScreen, link } from '#platform'
import { app_truck } from '#requests'
import { SEARCH, VehicleRow } from './VehicleRow'

/** The plate character, and the server that knows its vehicles. */
interface Province {
  server?: string
  pname_abb?: string
}

/** Chooses a registered vehicle for the form that opened it. */
export const VehiclePicker = defineScreen<Province, Pick<Answers, 'set_chekced_truckno'>>(view => {
  view.functions({
    set_chekced_truckno(vehicle) {
      callIn(view.opener, 'set_chekced_truckno', vehicle)
      view.close()
    },
  })
  return () => <Container title="选择车辆" {...link('pages/clba_chose_list_sub', { extras: view.extras })} />
})

export const VehicleChoices = defineScreen<Province, ListFunctions>(view => {
  const { server = '', pname_abb = '' } = view.extras
  const list = usePagedList({
    load: (ask, page, keyword) => ask(app_truck.GetTruckChooseList, [server, pname_abb, PAGE_SIZE, page, keyword]),
    rows: reply => reply.list,
  })

  function choose({ truck_no, truck_guid, truck_num }: app_truck.TruckRow): void {
    callIn(view.opener, 'set_chekced_truckno', { check_name: truck_no, check_id: truck_guid, check_num: truck_num })
  }

  return () => (
    <ListPage
      list={list}
      search={SEARCH}
      empty="没有已备案的车辆"
      row={vehicle => <VehicleRow key={vehicle.truck_guid} vehicle={vehicle} open={() => choose(vehicle)} />}
    />
  )
})
