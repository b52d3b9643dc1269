import { codeOf, getState, isAmong, type tzapp } from '#requests'
import { selfTestOf } from './record'

export interface EntryButton {
  text: string
  /** 0 saves; 1 and 2 also finish and audit the entry, and 1 warns of that. */
  is_confirm: 0 | 1 | 2
}

export interface Role {
  signature: string
  /** Collects the certificates, and may finish an entry. */
  audits: boolean
  buttons: EntryButton[]
}

const submit: EntryButton = { text: '提交', is_confirm: 0 }
const submit2: EntryButton = { text: '保存', is_confirm: 0 }
const confirm: EntryButton = { text: '完成且审核', is_confirm: 1 }
const confirm2: EntryButton = { text: '完成', is_confirm: 2 }

/** What the user is at the slaughterhouse; 0 is nothing. */
export const ownRelation = (): number => codeOf(getState().tuzai_plant_reltype) ?? 0

export function roleOf(relation: number): Role {
  if (isAmong(relation, [2, 12])) return { signature: '官方兽医签名', audits: true, buttons: [submit2, confirm] }
  if (isAmong(relation, [10, 20])) return { signature: '操作人签名', audits: true, buttons: [submit2, confirm2] }
  return { signature: '品管员签名', audits: false, buttons: relation ? [submit] : [] }
}

/** How the certificate number is had: from a self-test, by a search, by scanning or parsing, or only by typing. */
export type NumberMode = 'choice' | 'search' | 'scan' | 'plain'

export function numberMode(CONFIG_JCFZZW: unknown, relation: unknown, mayScan: boolean): NumberMode {
  if (codeOf(CONFIG_JCFZZW) === 1 && codeOf(relation) !== 20) return 'choice'
  if (codeOf(CONFIG_JCFZZW) === 3) return 'search'
  return mayScan ? 'scan' : 'plain'
}

/** A stored entry keeps the way in which it was made. */
export const storedMode = (entry: tzapp.Entry, mayScan: boolean): NumberMode =>
  selfTestOf(entry) ? 'choice' : numberMode(entry._CONFIG_JCFZZW, entry._input_type, mayScan)
