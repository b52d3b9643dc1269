import { type Code, codeOf } from './codes'
import { followKeptReplies } from './keptReply'
import { storedRecord } from './storedRecord'

/** How an area wants declarations, certificates, inspections and records. What it doesn't say is missing. */
export interface Switches {
  /** 1: animals may also be inspected at an issuing point. */
  SBMODE?: Code
  /** 1: an official accepts a declaration before it is inspected. */
  SBSL?: Code
  /** 1: the vehicle is chosen among those on file. */
  SBTRUCK_CHOOSE?: Code
  /** 1: a declaration names its swine-fever test. */
  SBINSPECT_FZZW?: Code
  /** 1: the filing number of the vehicle is asked for. */
  TNUM_NEED?: Code
  /** 1: a farm picks ear tags from its store and can't type them. */
  EB_SELECT?: Code
  /** 1: the inspection names the town that issues the certificate. */
  CZAREA?: Code
  /** 1: one certificate may cover several declarations. */
  CZ_MULTIPLE?: Code
  /** 1: whoever issues a certificate signs; 0: there is no box for it. */
  CZ_SIGN?: Code
  /** The number of a certificate is typed (0) or scanned (1). */
  CERT_SCAN?: Code
  /** The fewest checkpoints on the way of pigs that leave the province. */
  TJD_MINLMT?: Code
  /** Days that are given for putting right what an inspection found. */
  FIXDATE?: Code
  /** 0: an inspection needs a second official. */
  SGCHECK?: Code
  /** 1: a task asks whether the farm still keeps animals. */
  TASK_STATECHG?: Code
  /** How many days back a farm may date a record; -1 is any. */
  DOCDATE_LMT?: Code
  FARMSTOCK?: Code
  TRP_CTT?: Code
  /** 1: a trip of pigs for slaughter ends at a slaughterhouse. */
  DES_SELECT?: Code
  /** When a vehicle needs a positioning unit: one of the rules 1, 2 and 3. */
  COUNTY_CTRL?: Code
  /** 1: the final audit of a vehicle needs a picture. */
  FINALAD_PTMUST?: Code
  /** 0: the final audit of a vehicle is signed. */
  FINALSIGN_IGNORE?: Code
  /** 1: pig transports over `LICNEED_MAXLOAD` tonnes need their licences. */
  TRUCKLIC_MUST?: Code
  LICNEED_MAXLOAD?: Code
  /** The highest load in tonnes. */
  MAX_LOAD?: Code
  /** 1: a vehicle has a filing number of its own. */
  TRUCK_SELFNO?: Code
  /** 0: only pig transports are registered. */
  TZTRUCK_INCLUDE?: Code
}

/** Lists as they were last fetched. */
type KeptList = `Option${string}` | 'lanshe_list' | 'riskLevelInfo' | 'CpTypenotallInfo' | 'townfilterlistInfo'

export interface Settings extends Switches, Partial<Record<KeptList, unknown[]>> {
  /** `SBMODE`, as the officials' screens call it. */
  SbMode?: Code
  /** `tongzhi_title` heads the printed inspection notice. */
  sysInfo?: { tongzhi_title?: string }
  /** `ernoqz` begins the area's ear tags where no kind of animal is chosen. */
  server_setting?: { ernoqz?: string } | null
  /** The authority with which the area's vehicles are filed. */
  TRUCK_RECORDER?: string
}

/** Switches of the server and lists kept for later. The record outlives the login. */
const settings = storedRecord<Settings>('$Kestrav_settings')
export const getSettings = settings.get
export const setSettings = settings.set
export const updateSettings = settings.update

/** A switch as a number, or nothing where the area doesn't set it: `switchOf('EB_SELECT') === 1`. */
export function switchOf(name: keyof Switches | 'SbMode'): number | undefined {
  followKeptReplies()
  return codeOf(getSettings()[name])
}
