import { PROVINCES } from '#blocks/pickers'

/** An identity card number: area, birthday, serial and check digit. */
export const isIdentityCard = (text: string): boolean =>
  /^[1-9]\d{5}(18|19|[23]\d)\d{2}(0[1-9]|1[0-2])(0[1-9]|[12]\d|3[01])\d{3}[\dXx]$/.test(text)

/** A number that can receive messages. */
export const isMobile = (text: string): boolean => /^1[3-9]\d{9}$/.test(text)

/** A mobile number, or one with an area code. */
export const isPhone = (text: string): boolean => /^(1[3-9]\d{9}|0\d{2,3}-?\d{7,8})$/.test(text)

/** The number of a quarantine certificate, old or new. */
export const isCertificateNumber = (text: string): boolean => /^\d+$/.test(text) && isCertificateLength(text)

export const NO_CERTIFICATE_NUMBER = '出证编号必须为10位或11位或18位'

/** On the road and at a slaughterhouse only the length of the number is judged here, the rest by the server. */
export const isCertificateLength = (text: string): boolean => [10, 11, LONGEST_CERTIFICATE].includes(text.trim().length)

/** The number as it stands on the certificate: what is pasted may bring blanks and wide digits along. */
export const asCertificateNumber = (text = ''): string => text.normalize('NFKC').replace(/\s/g, '')

export const LONGEST_CERTIFICATE = 18
export const CERTIFICATE_LENGTHS = '10位、11位或18位数字'

/** Whether a text holds the plate of a vehicle. */
export const hasPlate = (text: string): boolean =>
  new RegExp(`[${PROVINCES}使领A-Z][A-Z][A-HJ-NP-Z\\d]{4}[A-HJ-NP-Z\\d挂学警港澳]`).test(text)

/** The number of an animal's certificate where only the old ones count: ten digits, at a slaughterhouse also eleven. */
export const check_jyz = (text: string, { atPlant = false } = {}): boolean =>
  (atPlant ? /^\d{10,11}$/ : /^\d{10}$/).test(text)

/** The number of an ear tag. */
export const check_erno = (text: string): boolean => /^\d{15}$/.test(text)

/** Whether a vehicle is followed through the companion app on a phone: a positioning unit has an id of digits alone. */
export const check_imei = (id: string): boolean => !/^\d+$/.test(id)

/** Digits, with or without a fraction; a zero stands first only before the point. */
export const isDecimal = (text: string): boolean => /^(0\.\d+|[1-9]\d*(\.\d+)?)$/.test(text)

/** A whole number above zero. */
export const isCount = (text: string): boolean => /^[1-9]\d*$/.test(text)

/**
 * What is typed as a number that isn't negative. Chinese keyboards give wide digits, and a full stop of their own. Of a
 * range, such as 2000-5000, the first number stays: run together, the two would be one that nobody meant.
 */
export function asNumber(text: string, places = Number.POSITIVE_INFINITY): string {
  const [whole = '', fraction] = text
    .normalize('NFKC')
    .replace(/(\d\s*)[-–—~至到].*/s, '$1')
    .replace(/[^\d.。]/g, '')
    .split(/[.。]/)
  const digits = whole.replace(/^0+(?=\d)/, '')
  return places && fraction !== undefined ? `${digits || 0}.${fraction.slice(0, places)}` : digits
}

export const asDigits = (text: string): string => text.normalize('NFKC').replace(/\D/g, '')
