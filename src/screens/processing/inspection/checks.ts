import { type Check, required } from '#blocks/form'
import { areAnswered, areTaken, newPhotoSet } from '#blocks/photos'
import type { app } from '#requests'
import type { Seen } from '#subjects/declaration'
import { completionChecks, declaredCount } from '../completion/completion'
import { areFilled, conforms } from './findings'
import { type Handling, type Inspecting, ifshouli } from './inspecting'

/** An empty text is no number, and no comparison with it holds. */
const count = (text: string): number => Number.parseInt(text, 10)

/** What must hold before an inspection is sent, in the order in which it is told. */
export function inspectionChecks(record: Inspecting, declaration: app.Declaration, seen: Seen): Check[] {
  const declared = count(declaredCount(declaration, record.completion))
  const passes = conforms(record)
  const photos = ifshouli(record) ? record.photos : newPhotoSet()
  return [
    // Animals must not fail because a list didn't come.
    [() => !record.material || !record.clinical || !record.tests, '检查项目还未加载，请重新加载'],
    ...(passes ? ([required] as const) : []),
    ...completionChecks(declaration, record.completion),
    areTaken(() => record.herdPhotos),
    areTaken(() => record.singlePhotos),
    [() => !seen.archive, '养殖档案还未查看', undefined, () => '点击查看养殖档案'],
    [() => !seen.immunisations, '防疫记录还未查看', undefined, () => '点击查看防疫记录'],
    [() => !areFilled(record.tests), '请完整填写实验室检测'],
    [() => passes && count(record.pass_num) > declared, '合格数不能大于申请数量'],
    [() => passes && count(record.pass_num) === 0, '合格数不能为0'],
    ...(passes ? [] : handlingChecks(record.handling, declared)),
    areAnswered(() => photos),
    areTaken(() => photos),
    [() => !record.signature.image, '请协检员签字'],
  ]
}

function handlingChecks(handling: Handling, declared: number): Check[] {
  const { handle_obj_cnt, handle_other_cnt, handle_way, whh_way, whh_cnt } = handling
  const [diseased, others, disposed] = [count(handle_obj_cnt), count(handle_other_cnt), count(whh_cnt)]
  return [
    [() => !handle_obj_cnt && !handle_other_cnt, '法定检疫对象数量和其他数量不能同时为空'],
    [() => diseased === 0, '法定检疫对象数量不能为0'],
    [() => others === 0, '其他数量不能为0'],
    [() => diseased > declared, '法定检疫对象数量大于申报数量'],
    [() => others > declared, '其他数量不能大于申报数量'],
    [() => diseased + others > declared, '法定检疫对象数量和其他数量之和不能大于申报数量'],
    [() => !handle_way && !whh_way, '一般处理和无害化处理不能同时为空'],
    [() => whh_way && !whh_cnt, '无害化处理数量不能为空'],
    [() => disposed === 0, '无害化处理数量不能为0'],
    [() => disposed > declared, '无害化处理数量大于申报数量'],
  ]
}
