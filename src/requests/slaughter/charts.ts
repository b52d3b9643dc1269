import { get } from '../core/onSiteOperation'
import { kindOnly } from '../core/operation'
import { ofPlant, orEmpty, userOrZero } from './parameters'

const options = { seconds: 10, failure: kindOnly }

const counted = () => ({ ...ofPlant()(), userid: userOrZero() })

const ofPeriod = (action: string) =>
  get<(startdate?: string, enddate?: string) => unknown>(
    `TZChart/${action}`,
    (startdate, enddate) => ({ startdate, enddate, ...counted() }),
    options,
  )

/** Slices are areas of the level. */
const byArea = (action: string) =>
  get<(startdate?: string, enddate?: string, city_level?: string) => unknown>(
    `TZChart/${action}`,
    (startdate, enddate, city_level) => ({ startdate, enddate, ...counted(), city_level }),
    options,
  )

/** Without a month, or with month 0, the trend of the whole year. */
const trend = (action: string) =>
  get<(year?: string | number, month?: string | number) => unknown>(
    `TZChart/${action}`,
    (year, month) => ({ year, month: orEmpty(month), ...counted() }),
    options,
  )

/** Entries and exits. */
export const getchart1 = ofPeriod('GetJCCCPie')

/** Entries and exits in the course of time. */
export const getchart3 = trend('GetJCCCLine')

/** Where animals came from. */
export const getchart4 = byArea('GetJCLYPie')

/** Where meat went. */
export const getchart5 = byArea('GetCCQXPie')

/** How many passed the clenbuterol test. */
export const getchart6 = ofPeriod('GetWjwhglBar')

/** How many passed the ante-mortem inspection. */
export const getchart7 = ofPeriod('GetZzhgllBar')

/** Animals slaughtered. */
export const getchart8 = trend('GetZZLine')

/** What pigs cost, beside what their meat brings. */
export const getchart9 = trend('GetJCCCPriceLine')

/** Swine-fever self-tests. */
export const getchart10 = ofPeriod('GetFZZWZJPie')
