import { type Choices, choicesOf } from '#blocks/form'
import { getState, isTraced } from '#requests'

interface Kind {
  /** The option list with its units. */
  units: number
  /** Its goods are chosen from the server's names; those of other kinds are typed. */
  listed?: boolean
}

const KINDS: Record<string, Kind> = {
  原料: { units: 39, listed: true },
  兽药: { units: 32 },
  疫苗: { units: 34, listed: true },
  消毒药: { units: 35 },
  商品饲料: { units: 39 },
}

export const kindOf = (name: string): Kind => KINDS[name] ?? { units: 39 }

/** Animals that were brought in stand among the purchases as a kind of their own. */
export const INTRODUCED = '引种'

/** A farm whose vet drugs are traced buys them in the vet-drug system. */
export const kindsToBuy = (): Choices =>
  choicesOf(...Object.keys(KINDS).filter(kind => kind !== '兽药' || !isTraced(getState())))

const WANTED_BY: Record<string, string> = {
  sygl_form: '兽药',
  zllr_form: '兽药',
  xdlr_form: '消毒药',
  mianyi_form_detail: '疫苗',
  slTjjgl_form: '商品饲料',
  xsck_jydetail_yzh: '商品饲料',
}

/** The kind with which a purchase begins, by the view that sent the user to buy. */
export const kindWantedBy = (src = ''): string => WANTED_BY[src] ?? '原料'
