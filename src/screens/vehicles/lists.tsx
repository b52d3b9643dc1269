import { type ListFunctions, ListPage, PAGE_SIZE, usePagedList } from '#blocks/list'
import { HostedTabs, PageBar } from '#blocks/page'
import { defineScreen, type NoExtras, type Screen, type View } from '#platform'
import { app_truck, asText } from '#requests'
import { ANY_STATE, SEARCH, VehicleRow } from './VehicleRow'

type Open = (view: View, vehicle: app_truck.TruckRow) => void

const vehicleList = (
  state: number,
  open: Open,
  page: { title?: string; empty: string },
  is_collection = 0,
): Screen<NoExtras, ListFunctions> =>
  defineScreen<NoExtras, ListFunctions>(view => {
    const list = usePagedList({
      load: (ask, number, keyword) => ask(app_truck.GetTruckList, [PAGE_SIZE, number, keyword, is_collection, state]),
      rows: reply => reply.list,
    })
    return () => (
      <ListPage
        {...page}
        list={list}
        search={SEARCH}
        row={vehicle => <VehicleRow key={vehicle.truck_guid} vehicle={vehicle} open={() => open(view, vehicle)} />}
      />
    )
  })

const show =
  (editable: boolean): Open =>
  (view, { truck_guid, truck_black }) =>
    void view.open('pages/clba_detail_main', { extras: { truck_guid, truck_black: asText(truck_black), editable } })

const audit: Open = (view, { truck_guid, truck_num, imei, truck_black }) =>
  void view.open('pages/clba_detail_audit', {
    extras: { truck_guid, truck_num, imei: imei || 'null', truck_black: asText(truck_black) },
  })

export const Registered = vehicleList(ANY_STATE, show(true), { title: '备案车辆', empty: '没有已备案的车辆' })
export const Collected = vehicleList(ANY_STATE, show(false), { title: '收藏车辆', empty: '没有收藏的车辆' }, 1)
export const AwaitingFirst = vehicleList(0, audit, { empty: '没有待初审的车辆' })
export const AwaitingFinal = vehicleList(1, audit, { empty: '没有待终审的车辆' })
export const Audited = vehicleList(2, audit, { empty: '没有终审完毕的车辆' })

export const AuditTabs = defineScreen(() => () => [
  <PageBar title="备案审核" />,
  <HostedTabs
    tabs={[
      { title: '待初审', address: 'pages/clba_list_audit_sub1' },
      { title: '待终审', address: 'pages/clba_list_audit_sub2' },
      { title: '终审完毕', address: 'pages/clba_list_audit_sub3' },
    ]}
  />,
])
