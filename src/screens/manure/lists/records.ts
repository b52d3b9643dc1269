import { TONES } from '#blocks/list'
import { link } from '#platform'
import { app_fw, codeOf } from '#requests'
import { isOfPlant } from '../roles'
import { shownCollection } from './collection'
import { manureList } from './manureList'

const AUDIT_COLOURS: Record<string, string> = { 待审核: TONES.amber, 已通过: TONES.green }

export const reports = manureList<app_fw.ReportRow>({
  empty: '没有待取证的收集单',
  load: (ask, page, keyword) => ask(app_fw.GetForensicsList, [page, keyword, {}]),
  shown: one => ({
    title: one.cp_name,
    state: { text: '待取证', colour: TONES.amber },
    lines: [[`${one.cp_responsor} ${one.cp_telno}`], [`${one.report_time} 报收`], [one.cp_address]],
  }),
  open: report => link('pages/fw/fwbs_dqz_detail', { extras: report }),
})

export const collectionRecords = manureList<app_fw.CollectionRow & { stored: number }>({
  title: '收集记录',
  empty: '暂无收集记录',
  load: (ask, page, keyword) => ask(app_fw.GetCollectedList, [page, keyword, {}]),
  shown: one => ({
    ...shownCollection(one),
    state: codeOf(one.stored) ? { text: '已入库', colour: TONES.green } : { text: '待入库', colour: TONES.amber },
  }),
  open: ({ shouji_id, stored }) =>
    link('pages/fw/fwbs_detail', { extras: { shouji_id, changeable: !codeOf(stored) && isOfPlant() } }),
})

export const storageRecords = manureList<app_fw.StorageRow>({
  title: '入库单记录',
  empty: '暂无入库单',
  load: (ask, page, keyword) => ask(app_fw.GetRukuList, [page, keyword, {}]),
  shown: one => ({
    title: one.device_name,
    what: `${one.poo_type} ${one.ruku_amount ?? 0}吨`,
    state: { text: one.audit_statusname, colour: AUDIT_COLOURS[one.audit_statusname] ?? TONES.red },
    lines: [[one.chepai_no, one.ruku_date]],
  }),
  open: ({ ruku_id }) => link('pages/fw/fwbs_rk_detail_main', { extras: { ruku_id } }),
})

export const storedCollections = manureList<app_fw.CollectionRow, { ruku_id: string | number }>({
  empty: '暂无收集单',
  load: (ask, page, keyword, { ruku_id }) => ask(app_fw.GetStoredList, [page, keyword, { ruku_id }]),
  shown: shownCollection,
})

export const sensors = manureList<app_fw.SensorRow>({
  title: '环境监测管理',
  empty: '暂无监测点',
  load: (ask, page, keyword) => ask(app_fw.GetSensorList, [page, keyword, {}]),
  shown: one => ({
    title: one.sensorName,
    what: `${one.val ?? '-'} ${one.danwei}`,
    lines: [[one.pointName, one.updateTime]],
  }),
  open: ({ sensorId, danwei }) => link('pages/fw/history_echart', { extras: { sensorId, danwei } }),
})
