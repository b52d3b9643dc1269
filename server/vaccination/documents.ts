/*
 * Holds the stock documents for vaccines and ear tags, and the one function that moves them from
 * status to status. `seeded` builds both sets from the same `SEEDS` and differs only in goods,
 * supplier and the function that makes a line. The place of a seed in the list determines its id,
 * date and number. Later changes go through `moveTo`, which keeps status, text and history in
 * step.
 */
import type { app_fyym } from '#requests'
import { day, drawn, now, stateOf } from '../core'
import { firstFarms } from '../counterparts/counterparts'
import { eartagPrefix } from '../reference/animals'

export type Way = 'in' | 'out' | 'waste'

/** A line that is sent to a farm is received by itself. */
export type Kept<Line> = Omit<app_fyym.StockDocument<Line>, 'Detail'> & {
  way: Way
  /** The farm to which it goes, if it isn't a unit. */
  cp_guid?: string
  /**
   * `received` is unset until the farm decides; false means refused. `OutDid` names the line in
   * requests.
   */
  Detail: (Line & { OutDid: string; received?: boolean })[]
  history: app_fyym.HistoryEntry[]
}

export const UNIT = '青河县动物疫病预防控制中心'

const STATE_TEXTS: Record<app_fyym.AuditStatus, string> = {
  O: '待提交',
  S: '待审核',
  Y: '已完成',
  N: '审核不通过',
  F: '已作废',
  Y1: '待接收',
  N1: '已拒收',
}

export function moveTo(document: Kept<unknown>, status: app_fyym.AuditStatus, event: string, Remark = ''): void {
  // The remark is always overwritten, so a move without one clears what an earlier step left.
  Object.assign(document, { AuditStatus: status, AuditStatus_Val: STATE_TEXTS[status], Remark })
  document.history.push({ EventDate: now(), Current_txt: event })
}

const VACCINES = ['口蹄疫灭活疫苗', '小反刍兽疫活疫苗', '禽流感灭活疫苗']

const vaccineLine = (kind: number, InQty: number): app_fyym.VaccineLine => ({
  PdtName: VACCINES[kind] ?? '',
  PdtSpecName: '50ml/瓶',
  Unit: '瓶',
  InQty,
  BatchNo: `B260${kind + 1}`,
  ScDate: day(-200),
  YxDate: day(165),
  Pzwh: `兽药生字22001100${kind + 1}`,
})

/** Each document has numbers of its own; those that came in cover them all. */
function rangeLine(kind: number, count: number, place: number): app_fyym.EarTagRange {
  // A large count starts at the common beginning: 5000 covers 20001 to 25000. A small one gets a
  // block of 100 by place, so place 3 with 12 tags runs from 20301 to 20312. Small counts must not
  // exceed 100, or they would reach into the next block.
  const first = count > 1000 ? 20_001 : 20_001 + place * 100
  const serial = (number: number): string => String(number).padStart(8, '0')
  return {
    MainCode: eartagPrefix(['猪', '牛', '羊'][kind]),
    BeginCode: serial(first),
    EndCode: serial(first + count - 1),
  }
}

/**
 * Each quantity becomes one line, and its index is the kind of vaccine or animal; there are three
 * kinds, so no more than three quantities fit.
 */
type Seed = [way: Way, status: app_fyym.AuditStatus, quantities: number[], to?: string]

const [farm] = firstFarms
const FARM = farm?.cp_name
const STATION = '城关镇畜牧兽医站'

/** The newest first. */
const SEEDS: Seed[] = [
  ['out', 'O', [20], FARM],
  ['out', 'S', [40, 10], STATION],
  ['out', 'Y1', [30], STATION],
  ['out', 'Y1', [12, 6], FARM],
  ['out', 'N1', [25], '白水镇畜牧兽医站'],
  ['out', 'N', [90], '柳树乡畜牧兽医站'],
  ...(['O', 'S', 'N', 'F', 'Y'] as const).flatMap((status): Seed[] => [
    ['in', status, [100]],
    ['waste', status, [3]],
  ]),
  ...Array.from({ length: 18 }, (): Seed => ['out', 'Y', [15], STATION]),
  ['in', 'Y', [5000, 5000, 5000]],
]

const REMARKS: Partial<Record<app_fyym.AuditStatus, string>> = { N: '数量与实物不符', F: '重复录入', N1: '包装破损' }

const seeded = <Line>(goods: string, supplier: string, line: (kind: number, count: number, place: number) => Line) =>
  stateOf(() =>
    SEEDS.map(([way, status, quantities, to], place): Kept<Line> => {
      const id = `${goods}-${place + 1}`
      // One day further back per place, which keeps the list in order of date. Place 3 of "YM"
      // gives id "YM-4", number "YMCK1097" and a date three days ago.
      const date = day(-place)
      const number = `${goods}${{ in: 'RK', out: 'CK', waste: 'BS' }[way]}${1100 - place}`
      return {
        id,
        way,
        CreateName: '苗防疫',
        AuditStatus: status,
        AuditStatus_Val: STATE_TEXTS[status],
        ...(way === 'in'
          ? { InNo: number, InDate: date, FromEnterName: supplier, InEnterName: UNIT }
          : { OutNo: number, OutDate: date, ToEnterName: to, OutEnterName: UNIT, OutManName: '苗防疫' }),
        WasteReason: way === 'waste' ? '冷链中断' : undefined,
        cp_guid: to === FARM ? farm?.cp_guid : undefined,
        Remark: REMARKS[status],
        SignPath: status.startsWith('Y') ? drawn('马管理') : '',
        Detail: quantities.map((count, kind) => ({ ...line(kind, count, place), OutDid: `${id}-${kind + 1}` })),
        history: status === 'O' ? [] : [{ EventDate: date, Current_txt: '苗防疫提交审核' }],
      }
    }),
  )

export const MAKER = '安宁生物制品厂'

/**
 * The two prefixes keep `OutDid` distinct across both sets, which `settle` needs because it
 * searches them together.
 */
export const vaccineDocuments = seeded('YM', MAKER, vaccineLine)
export const earTagDocuments = seeded('EB', '安宁畜牧标识厂', rangeLine)
