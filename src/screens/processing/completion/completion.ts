import { wearsEarTags } from '#blocks/earTags'
import { type Check, hasPlate } from '#blocks/form'
import { type app, codeOf, switchOf, withoutZero } from '#requests'
import { settings } from '#settings'
import { animalOf, isPlatePending } from '#subjects/declaration'

export const NO_VEHICLE = { truck_no: '', truck_guid: '', truck_num: '' }

export const newCompletion = () => ({
  deliver_type: '',
  /** The character with which the plate begins, also while there is no plate yet. */
  jc: settings.plateProvince,
  ...NO_VEHICLE,
  sb_ernos: '',
  num: '',
})

/** What the inspector fills in where the declaration left it undecided; it is sent with the inspection. */
export type Completion = ReturnType<typeof newCompletion>

export const isComplete = (declared: app.Declaration): boolean =>
  !isPlatePending(declared) && !!Number(declared.shenqing_cnt) && !!declared.erbiaonos && !!declared.ernos_handled

/** What is asked for, from what was declared and how the animals travel. */
export function checkErNum(declared: app.Declaration, { deliver_type }: Pick<Completion, 'deliver_type'>) {
  const animal = animalOf(declared)
  const isPoultryFarm = animal === '鸡' && codeOf(declared.iset) === 1
  const transport = isPlatePending(declared) && !isPoultryFarm
  const plate = transport && deliver_type === '公路'
  return {
    transport,
    plate,
    filingNumber: plate && switchOf('TNUM_NEED') === 1,
    count: !Number(declared.shenqing_cnt),
    earTags: !declared.erbiaonos && !declared.ernos_handled && wearsEarTags(animal),
  }
}

/** The number of animals as it was declared, or else as the inspector has typed it. */
export const declaredCount = ({ shenqing_cnt }: app.Declaration, { num }: Completion): string =>
  String(Number(shenqing_cnt) || num)

/** What was declared is never overwritten: neither by the preselected way of transport, nor by an older draft. */
export function sentCompletion(declared: app.Declaration, completion: Completion): Omit<Completion, 'jc'> {
  const asked = checkErNum(declared, completion)
  const { deliver_type, truck_no, truck_guid, truck_num, sb_ernos, num } = completion
  // Poultry farms of the list leave it open until the certificate.
  const declaredType = withoutZero(declared.deliver_type) || (isPlatePending(declared) ? '' : deliver_type)
  return {
    deliver_type: asked.transport ? deliver_type : declaredType,
    ...(asked.plate ? { truck_no, truck_guid, truck_num } : NO_VEHICLE),
    sb_ernos: asked.earTags ? sb_ernos : '',
    num: asked.count ? num : '',
  }
}

/** These hold whether the animals pass or not. */
export const completionChecks = (declared: app.Declaration, completion: Completion): Check[] => [
  [() => checkErNum(declared, completion).plate && !hasPlate(completion.truck_no), '请输入正确的运载工具牌号'],
  [() => checkErNum(declared, completion).earTags && !completion.sb_ernos, '请填写耳标信息'],
]
