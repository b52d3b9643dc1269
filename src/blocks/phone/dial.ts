import { alert, runtime } from '#platform'

/** Calls a number, or says why that can't be done; by default only mobile numbers are called. */
export function dial(
  number: string | null | undefined,
  accepted = /^\d{11}$/,
  refusal = '不能拨打！电话号码格式不正确！',
): void {
  if (number && accepted.test(number)) runtime.dial(number)
  else void alert(refusal, { button: '知道了' })
}

/** Carriers and farms may have any number, as somebody has written it down. */
export const dialAny = (number: string | null | undefined): void => dial(number, /^[\d +()-]*\d[\d +()-]*$/)

/** Businesses and checkpoints also have landlines, written with their area code. */
export const dialBusiness = (number: string | null | undefined): void =>
  dial(number, /^(\d-?){11,12}$/, '不能拨打！无电话号码，或电话号码格式不正确！')
