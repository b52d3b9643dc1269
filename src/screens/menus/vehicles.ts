import { copySwitches, count, entry, menuScreen, newestFor, type OpenMenu, retitle, screen, tile } from '#blocks/menu'
import { app_truck, aside, hasPrivilege } from '#requests'

export default menuScreen({
  tiles: [
    tile('truck_add', '备案申请', 'add-o', screen('clba_form')),
    tile('truck_audit', '备案审核', 'passed', screen('clba_list_audit_main'), count('awaiting_audit', '辆')),
    tile('march_start', '开始行程', 'logistics', screen('clba_ksxc')),
  ],
  lists: [
    [
      entry('truck_add', '备案车辆', screen('clba_list_sub')),
      entry('truck_collection', '收藏车辆', screen('clba_list_sub_collection')),
      entry('jjr_mng', '经纪人管理', screen('clba_jjr_list_main')),
      entry('spczgps', '适配车载GPS', screen('clba_gps_desc')),
    ],
  ],
  load() {
    retitle()
    void copySwitches()
  },
  count: menu => hasPrivilege('truck_audit') && countRegistrations(menu),
})

const AWAITING_FIRST = 0
const AWAITING_FINAL = 1

/** Registrations that wait for their first or their final audit. */
async function countRegistrations(menu: OpenMenu): Promise<void> {
  const policy = { ...aside, wanted: newestFor(menu, 'awaiting_audit') }
  const lists = await Promise.all(
    [AWAITING_FIRST, AWAITING_FINAL].map(state => menu.ask(app_truck.GetTruckList, [300, 1, '', 0, state], policy)),
  )
  if (lists.every(reply => reply)) menu.counts.awaiting_audit = String(lists.flatMap(reply => reply?.list ?? []).length)
}
