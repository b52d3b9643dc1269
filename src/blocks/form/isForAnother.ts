import { confirm, yesOrNo } from '#platform'

/**
 * A record was begun for one certificate, and now there is another one: whether that begins a record of its own, where it
 * can, or corrects this one. Who turns back says neither.
 */
export const isForAnother = async (text: string, mayBegin: boolean): Promise<boolean | undefined> =>
  mayBegin
    ? yesOrNo(`${text}是否另建一单？`, { yes: '另建一单', no: '更正本单' })
    : !(await confirm(`${text}是否更正本单？`)) && undefined
