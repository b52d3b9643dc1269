/*
 * Puts collected manure into the plant's devices and has the records audited. Storing links a
 * record to its collections by writing ruku_id on them, and an audit then moves the record between
 * waiting, passed and returned. A returned record keeps its collections until it is edited, and
 * saving it puts it back to waiting.
 */
import type { app_fw } from '#requests'
import { type Asked, answer, day, enveloped, lookup, picture, Refusal, stateOf, textOf } from '../core'
import { PLANT } from './accounts'
import { inState, storable } from './collections'
import { listed, photosAfter, uploaded } from './common'

/**
 * Ids must follow the order from 1, because seeded finds a device at its id less one.
 */
const DEVICES = [
  { device_id: 1, device_name: '1号堆肥槽', volume: 300, wet: false },
  { device_id: 2, device_name: '2号堆肥槽', volume: 200, wet: false },
  { device_id: 3, device_name: '厌氧发酵罐', volume: 800, wet: true },
]

/**
 * Wet manure goes only into wet devices; every other type, an empty one included, gets the dry
 * ones.
 */
const devicesFor = ({ value }: Asked) => DEVICES.filter(({ wet }) => wet === (value('poo_type') === '湿粪'))

const RETURNED = { audit_status: -1, audit_statusname: '已退回' }
const WAITING = { audit_status: 0, audit_statusname: '待审核' }
const PASSED = { audit_status: 1, audit_statusname: '已通过' }

/** By the type of an audit: the state that it needs, and the one that it leaves. */
const AUDITS = [
  [WAITING, PASSED],
  [WAITING, RETURNED],
  [PASSED, WAITING],
]

type Stored = app_fw.StorageIn & { ruku_id: number; audit_reason?: string }

const OF_PLANT = { handler_id: PLANT.belong_id, handler_name: PLANT.belong_name }

const seeded = (ruku_id: number, from_ids: string, poo_type: string, amount: number, device: number) => ({
  ruku_id,
  from_ids,
  poo_type,
  from_amount: amount,
  ruku_amount: amount,
  ...OF_PLANT,
  device_id: device,
  device_name: DEVICES[device - 1]?.device_name ?? '',
  chepai_no: '川A6F101',
  remark: '',
  ruku_date: day(-1, ''),
  photo_list: [picture('卸车'), picture('入库')],
})

/**
 * The from_ids must agree with the ruku_id of collections 7 and 8 in the collections module.
 */
const records = stateOf((): Stored[] => [
  { ...seeded(2, '8', '湿粪', 8, 3), ...PASSED },
  { ...seeded(1, '7', '牛粪', 6, 2), ...WAITING },
])

const recordOf = (asked: Asked): Stored | undefined =>
  records(asked).find(({ ruku_id }) => String(ruku_id) === String(asked.value('ruku_id')))

/**
 * Serves both new and changed records. Every check comes before the first write to a record or
 * collection.
 */
function store(asked: Asked): Refusal | undefined {
  const { value } = asked
  const before = recordOf(asked)
  const ids = value('from_ids').split(',')
  const offered = storable(asked)
  const chosen = offered.filter(({ shouji_id }) => ids.includes(String(shouji_id)))
  const device = devicesFor(asked).find(({ device_id }) => String(device_id) === value('device_id'))
  const photo_list = photosAfter(asked, before?.photo_list)
  if (value('handler_id') !== PLANT.belong_id) return new Refusal('处理厂不存在')
  // A new record has to be sent with ruku_id '0'; any other id without a record is refused.
  if (!before && value('ruku_id') !== '0') return new Refusal('入库单不存在')
  // Only passed records are closed. Waiting (0) and returned (-1) can be changed, and a new record
  // gives NaN, which isn't above 0.
  if (Number(before?.audit_status) > 0) return new Refusal('入库单已审核，不能修改')
  // Each id must find a collection of its own, so an id that is taken, unknown, empty or given
  // twice is refused: '4,4' has two ids but one match.
  if (chosen.length < ids.length) return new Refusal('收集单已入库')
  if (chosen.some(({ poo_type }) => poo_type !== value('poo_type'))) return new Refusal('粪污类别与收集单不符')
  if (!device) return new Refusal('该设备不能存放此类粪污')
  if (!photo_list.length) return new Refusal('请上传照片')

  const amount = Number(value('ruku_amount'))
  // Spreading WAITING sends a returned record back to the audit when it is saved.
  const record: Stored = {
    ruku_id: before?.ruku_id ?? records(asked).length + 1,
    ...OF_PLANT,
    ...WAITING,
    photo_list,
    from_ids: ids.join(),
    from_amount: amount,
    ruku_amount: amount,
    poo_type: value('poo_type'),
    device_id: device.device_id,
    device_name: device.device_name,
    chepai_no: value('chepai_no'),
    ruku_date: value('ruku_date'),
    remark: textOf(asked, 'remark'),
  }
  // Goes through all that was offered, so collections dropped in an edit become free again. If
  // record 1 held 7 and now names '4,5', both get ruku_id 1 and 7 loses it.
  for (const one of offered) one.ruku_id = chosen.includes(one) ? record.ruku_id : undefined
  if (before) Object.assign(before, record)
  else records(asked).unshift(record)
}

answer({
  'GET /api/Base/GetDeviceList': lookup<typeof app_fw.GetDeviceList>(asked => listed(asked, devicesFor(asked))),
  'GET /api/fecesruku/GetRukuList': lookup<typeof app_fw.GetRukuList>(asked => listed(asked, records(asked))),
  'GET /api/fecesruku/getfecesruku': lookup<typeof app_fw.GetFecesRuku>(asked => recordOf(asked) ?? {}),
  'POST /api/fecesruku/posteditruku': uploaded(store),

  'POST /api/FecesRuku/PostAudit': enveloped<typeof app_fw.PostAudit>((asked, { rolecode }) => {
    const record = recordOf(asked)
    // The type is an index into AUDITS: 0 passes, 1 returns and 2 takes a pass back to waiting.
    // Another number leaves needed undefined, which fails the state check below.
    const [needed, next] = AUDITS[Number(asked.value('type'))] ?? []
    if (rolecode !== 'HANDLER') return new Refusal('没有审核权限')
    if (!record || record.audit_status !== needed?.audit_status) return new Refusal('当前状态不能进行此操作')
    Object.assign(record, next, { audit_reason: asked.value('audit_reason') })
  }),

  'GET /api/fecesshouji/GetCount': enveloped<typeof app_fw.GetCount>(asked => ({
    collect_count: inState(asked, 'reported').length,
    forensics_count: inState(asked, 'accepted').length,
    shouji_audit_count: storable(asked).length,
    ruku_audit_count: records(asked).filter(({ audit_status }) => audit_status === WAITING.audit_status).length,
  })),
})
