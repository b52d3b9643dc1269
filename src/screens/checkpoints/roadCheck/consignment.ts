import { asCertificateNumber } from '#blocks/form'
import { type app_qov, asText, withoutZero } from '#requests'
import { asTexts, type RoadCheck, type Texts } from './record'

// What each source knows of a consignment, in the names of a road check.

const NONE = '无'

export const fromWaiting = (transport: app_qov.WaitingTransport): Partial<Texts> =>
  asTexts({
    quarantine_no: asCertificateNumber(asText(transport.quarantine_no)),
    diaoyun_num: transport.diaoyun_num,
    startaddr: transport.origin_from,
    endaddr: transport.dst_name,
    truck_no: transport.from_truckno && (transport.from_sheng ?? '') + transport.from_truckno,
    yongtu: transport.yongtu,
    deliver_username: transport.deliver_username,
    huozhu: transport.huozhu,
    from_id: transport.from_id,
  })

const DECLARED: (keyof Texts)[] = ['diaoyun_num', 'startaddr', 'endaddr', 'truck_no']

/**
 * What a waiting transport has declared can't be typed, unless its certificate says otherwise. A number that was left undecided
 * is counted here.
 */
export const isLocked = (name: keyof Texts, check: RoadCheck, waiting: Partial<Texts>): boolean =>
  Number(waiting.from_id) > 0 &&
  check.from_id === waiting.from_id &&
  DECLARED.includes(name) &&
  !!withoutZero(waiting[name]) &&
  !(name in check.came)

export const fromSearch = (found: app_qov.FoundCertificate): Partial<Texts> =>
  asTexts({
    quarantine_no: asCertificateNumber(asText(found.quarantine_no)),
    quarantine_type: found.quarantine_type,
    anm_type_name: found.anm_type_name,
    diaoyun_num: found.diaoyun_num,
    diaoyun_num_unit: found.diaoyun_numunit,
    startaddr: found.origin_from,
    endaddr: found.dst_name,
    yongtu: found.yongtu || NONE,
    deliver_username: found.from_username,
    deliver_telno: found.from_usertelno,
    huozhu: found.huozhu,
    truck_no: found.from_truckno,
    from_id: found.from_id,
  })

export const fromCertificate = (read: app_qov.ReadCertificate): Partial<Texts> =>
  asTexts({
    quarantine_type: read.cert_type,
    quarantine_no: asCertificateNumber(asText(read.hege_no)),
    huozhu: read.huozhu,
    huozhu_telno: read.huozhutelno,
    anm_type_name: read.anm,
    diaoyun_num: read.deliver_num,
    jiance_num: read.deliver_num,
    fangxing_num: read.deliver_num,
    diaoyun_num_unit: read.deliver_numunit,
    yongtu: read.yongtu || NONE,
    laiyuan: read.deliver_from,
    startaddr: read.deliver_from,
    endaddr: read.deliver_to,
    deliver_username: read.deliver_person || NONE,
    deliver_telno: read.deliver_persontelno || NONE,
    ernos: read.erbiaohao,
    ...((read.delivertoolno ?? '').length > 1 && { truck_no: read.delivertoolno }),
    deliver_toolxd: read.delivertoolxd || NONE,
    chuzheng_gfsy: read.checkperson || NONE,
    chuzheng_danwei: read.checkunit || NONE,
    qianfa_date: read.checkdate,
  })
