import { get, quickGet } from '../core/onSiteOperation'
import { area, identity, kindOnly } from '../core/operation'
import { orEmpty, plant, userOrZero } from './parameters'

const options = { seconds: 10, failure: kindOnly }

const counted = () => ({ ...identity(), userid: userOrZero(), ...area(), cp_guid: plant() })

const ofPeriod = (action: string) =>
  get(`TZChart/${action}`, options).with((startdate?: string, enddate?: string) => ({
    startdate,
    enddate,
    ...counted(),
  }))

/** Slices are areas of the level. */
const byArea = (action: string) =>
  get(`TZChart/${action}`, options).with((startdate?: string, enddate?: string, city_level?: string) => ({
    startdate,
    enddate,
    ...counted(),
    city_level,
  }))

/** Without a month, or with month 0, the trend of the whole year. */
const trend = (action: string) =>
  get(`TZChart/${action}`, options).with((year?: string | number, month?: string | number) => ({
    year,
    month: orEmpty(month),
    ...counted(),
  }))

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

// Ledgers stand beside the charts in the menu of reports.

const ledger = (action: string) =>
  quickGet(`TZChart/${action}`).by((PageSize?: number, PageIndex?: number, startdate?: string, enddate?: string) => ({
    ...area(),
    PageIndex,
    PageSize,
    startdate,
    enddate,
    cp_guid: plant(),
  }))

/** Entries. */
export const GetZhangJC = ledger('GetZhangJC')

/** Clenbuterol tests. */
export const GetZhangSRJ = ledger('GetZhangSRJ')

/** Slaughter and meat inspection. */
export const GetZhangRP = ledger('GetZhangRP')

/** Exits. */
export const GetZhangCC = ledger('GetZhangCC')

/** Harmless disposal. */
export const GetZhangCL = ledger('GetZhangCL')
