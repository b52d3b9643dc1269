import {
  type Count,
  count,
  type Entry,
  entry,
  menuScreen,
  newestFor,
  type Opener,
  type OpenMenu,
  orLogin,
  readUser,
  showCounts,
  tile,
  words,
} from '#blocks/menu'
import { type Address, type PageIn, relay } from '#platform'
import { app_fw, ask, asText, quietly, unnoticed } from '#requests'
import { LOGGED_IN_ELSEWHERE } from './common'
import { isDriver } from './roles'
import { chooseTruck, drive, driving, getsjc, showTruck } from './truck'

type ManurePage = PageIn<'pages/fw/'>

const once =
  (address: Address, extras: object): Opener =>
  () => ({ ...relay(address, { extras, reuse: true }), header: {} })

const self_all = (page: ManurePage, data_title?: string, data_enterFlag?: string): Opener =>
  once(`pages/fw/${page}`, { data_title, data_enterFlag })

const common_main =
  (list_page: ManurePage, data_title: string): Opener =>
  ({ label }) => ({
    ...relay('pages/fw/common-main', { extras: { title: label, list_page, data_title } }),
    hosts: `pages/fw/${list_page}`,
  })

const BADGES = ['collect_count', 'forensics_count', 'shouji_audit_count', 'ruku_audit_count'] as const

const badge = (field: (typeof BADGES)[number]): Count => ({ field, shown: counts => !!Number(counts[field]) })

const ofToday = (label: string, field: string, unit: string): Entry =>
  entry('suminfo', label, undefined, { ...count(field), reads: counts => [counts[field] || '0', unit] })

async function changeTruck(): Promise<void> {
  const truck = await chooseTruck(ask)
  if (truck) drive(truck)
}

const truck: Entry = {
  ...entry(undefined, '当前驾驶车辆', () => changeTruck, {
    ...words('truck_no'),
    reads: () => [driving.name || '-'],
  }),
  shown: isDriver,
}

function getsuminfo(menu: OpenMenu): Promise<void> {
  const figures = { outstock_amount_today: '0', back_area_today: '0' }
  return showCounts(menu, app_fw.GetFwSumInfo, [], figures, { ...quietly, relogin: LOGGED_IN_ELSEWHERE })
}

async function getjiaobiao(menu: OpenMenu): Promise<void> {
  const reply = await menu.ask(app_fw.GetCount, [], { ...unnoticed, wanted: newestFor(menu, 'badges') })
  if (reply?.result) for (const field of BADGES) menu.counts[field] = asText(reply.result[field])
}

/** The first tab of collection drivers, processing plants, and farms that treat their own manure. */
export default menuScreen({
  needsPosition: true,
  tiles: [
    tile('feces_report', '粪污报收', 'bullhorn-o', self_all('fwbs_form')),
    tile('to_be_collected', '待收集', 'clock-o', self_all('fwbs_dsj_list_main'), badge('collect_count')),
    tile('to_obtain_evidence', '待取证', 'photo-o', self_all('fwbs_dqz_list_main'), badge('forensics_count')),
    tile('To_be_put_in_storage', '待入库', 'todo-list-o', self_all('fwbs_rk_form', 'add')),
    tile('farm_outstock', '粪污收集', 'logistics', self_all('fwck_form_zj')),
    tile('fh_instock', '自建处理入库', 'wap-home-o', self_all('chuku_list_main', 'zjclcrk', 'nine')),
    tile('handler_instock', '处理厂入库', 'hotel-o', self_all('chuku_list_main', 'clcrk', 'nine')),
    tile('handler_outstock', '成品入库', 'bag-o', self_all('clcfwck_form')),
    tile('fh_outstock', '自建处理出库', 'send-gift-o', self_all('yzhfwck_form')),
    tile('planter_instock', '粪肥还田', 'flower-o', self_all('fwht')),
    tile('ycyc', '一场一策录入', 'notes-o', common_main('ycyc_list_sub', 'ycyclr')),
    tile('farm_add', '养殖户录入', 'contact-o', once('pages/cp_luru_form', { data_title: 'yzhlr' })),
    tile('planter_add', '种植户录入', 'friends-o', self_all('zzh_add', 'zzhlr')),
    tile('device_add', '设备录入', 'setting-o', self_all('clsb_add', 'zzhlr')),
  ],
  figures: [ofToday('今日粪肥出库量', 'outstock_amount_today', 'm³'), ofToday('今日还田面积', 'back_area_today', '亩')],
  lists: [
    [truck],
    [
      entry('farm_list', '养殖户清单', self_all('cp_list_main', 'xiangqing')),
      entry('handler_list', '社会化处理机构清单', self_all('clc_list_main', 'xiangqing')),
      entry('planter_list', '种植户清单', self_all('zzh_list_main', 'xiangqing')),
      entry('feces_shouji_list', '收集记录', self_all('fwbs_list_main', 'list', 'list'), badge('shouji_audit_count')),
      entry('feces_ruku_list', '入库单记录', self_all('fwbs_rk_list_main', 'list', 'list'), badge('ruku_audit_count')),
      entry('fout_list', '粪污收集记录', self_all('chuku_list_main', 'list', 'list')),
      entry('fin_list', '自建处理入库记录', self_all('zjrk_list_main', 'zjclcrk-list')),
      entry('hin_list', '处理厂入库记录', self_all('clcrk_list_main', 'clcrk-list')),
      entry('fhout_list', '自建处理出库记录', self_all('zjclcck_list_main', 'list', 'list')),
      entry('hout_list', '成品入库记录', self_all('clcck_list_main', 'list', 'list')),
      entry('pin_list', '粪肥还田', self_all('fwht_list_main', 'list')),
      entry('ycyc_list', '一场一策列表', self_all('ycyc_list_main', 'ycyclist')),
      entry('device_list', '处理设备列表', self_all('clsb_list_main', 'ycyclist')),
      entry('ev_monitors', '环境监测管理', self_all('jcd_main', 'ycyclist')),
    ],
  ],
  start({ ask }) {
    showTruck()
    if (isDriver()) void getsjc(ask)
  },
  count: menu => Promise.all([getsuminfo(menu), getjiaobiao(menu)]),
  // The figures don't wait for the user to be read anew.
  async renew({ ask }) {
    void readUser(ask, { ...quietly, ...orLogin })
    void getsjc(ask)
    return true
  },
})
