import type { OwnCheck } from '#blocks/form'
import { type app_fyym, ownText, readJson } from '#requests'

/** Kinds of animal with their vaccines, counts and ear tags: the shape in which every immunisation is entered. */
export type Grid = app_fyym.KindEntry[]

const stored = () => ownText('$ym_header')

/** The empty grid as the server gave it last. Another user's server may know other vaccines. */
export const keptGrid = {
  get: (): Grid | undefined => readJson(stored().get()),
  set: (grid: Grid): void => stored().note(JSON.stringify(grid)),
}

const USUAL: [id: string, name: string, needScanEb: number, vaccines: Record<number, string>][] = [
  ['zhu', '猪', 1, { 1: '猪口蹄疫', 2: '猪瘟', 3: '蓝耳病' }],
  ['niu', '牛', 1, { 4: '牛口蹄疫' }],
  ['yang', '羊', 1, { 5: '羊口蹄疫', 6: '小反刍' }],
  ['qin', '禽', 0, { 7: '禽流感', 8: '新城疫' }],
]

export const builtInGrid = (): Grid =>
  USUAL.map(([anm_type_id, anm_type, needScanEb, vaccines]) => ({
    anm_type_id,
    anm_type,
    needScanEb,
    YmInfo: Object.entries(vaccines).map(([id, ym_type_name]) => ({
      ym_type_id: Number(id),
      ym_type_name,
      anm_qty: 0,
      ym_qty: 0,
      ym_mid: 0,
      ym_sid: 0,
      anm_type_id: '',
      anm_type: '',
      come_from: '',
      zsmlist: [],
    })),
    EbInfo: [],
    EbList: [],
    EbCount: 0,
    mianyiList: [],
  }))

export const isZero = (count: number | string): boolean => Number(count) === 0

const isWhole = (count: number | string): boolean => /^(0|[1-9]\d*)$/.test(String(count))

const AGAINST_RULES = '输入不符合规定，请核对后重新输入'

/** What was given to how many animals, in words. */
export const vaccinesIn = (grid: Grid): string =>
  grid
    .flatMap(({ YmInfo }) => YmInfo)
    .filter(({ anm_qty }) => !isZero(anm_qty))
    .map(({ ym_type_name, anm_qty }) => `${ym_type_name}${anm_qty}`)
    .join(' ')

/** The first thing that is wrong with the counts, in the order of the grid. */
export function gridProblem(grid: Grid): string | undefined {
  const filled = grid.flatMap(kind => kind.YmInfo).filter(entry => !isZero(entry.anm_qty) || !isZero(entry.ym_qty))
  for (const { ym_type_name: name, anm_qty, ym_qty } of filled) {
    if (!isWhole(anm_qty)) return `${name}免疫数请输入有效的正整数`
    if (!isWhole(ym_qty)) return `${name}疫苗数请输入有效的正整数`
    if (isZero(anm_qty) || isZero(ym_qty)) return `${name}免疫数或疫苗数${AGAINST_RULES}`
  }
  return filled.length ? undefined : `所有免疫数和疫苗数${AGAINST_RULES}`
}

export const isFilled = (grid: () => Grid): OwnCheck => [() => gridProblem(grid()), () => gridProblem(grid()) ?? '']

/** Adds the tags that the kind doesn't list yet, and answers a line for each of the others. */
export function addTags(kind: app_fyym.KindEntry, tags: string[]): string {
  let known = ''
  for (const eb of tags) {
    if (kind.EbList.includes(eb)) known += `* 耳标号“${eb}”已存在！\n`
    else {
      kind.EbList.push(eb)
      kind.EbInfo.push({ ym_eid: 0, eb })
    }
  }
  kind.EbCount = kind.EbInfo.length
  return known
}

export function removeTag(kind: app_fyym.KindEntry, place: number): void {
  kind.EbList.splice(place, 1)
  kind.EbInfo.splice(place, 1)
  kind.EbCount = kind.EbInfo.length
}
