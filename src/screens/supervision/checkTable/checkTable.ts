import { shallowReactive } from 'vue'
import type { Photo } from '#blocks/photos'
import { type app, asText, type BlockPhoto, codeOf } from '#requests'

type Kind = 'choice' | 'text' | 'score'
const KINDS: Record<string, Kind> = { 0: 'choice', 1: 'text', 2: 'score' }

export const YES = '1'
export const NO = '0'

/** What has been entered for an item. */
export interface Entered {
  /** `YES` or `NO`, a text or a score; empty until there is one. */
  answer: string
  remark: string
  /** Taken on this phone, and not sent yet. */
  photos: Photo[]
  stored: BlockPhoto[]
}

/** An item with what has been entered for it. Each is watched by itself, so that an answer concerns no other. */
export interface Entry extends Entered {
  readonly item: app.AnsweredItem
  /** An item of a kind that this client doesn't know has none, and takes no part. */
  readonly kind?: Kind
}

export type CheckTable = ReturnType<typeof checkTableOf>

export type Answers = Record<string, Omit<Entered, 'stored'>>
const UNANSWERED = { answer: '', remark: '', photos: [] }

/** A check table without any drawing. It begins with the answers that its items carry, if `answered` says that they do. */
export function checkTableOf(source: app.CheckTable<app.AnsweredItem>, { answered = false } = {}) {
  const groups = source.groups.map(({ check_group_name, items }) => ({
    name: check_group_name,
    entries: items.map(item => entryOf(item, answered)),
  }))
  const entries = groups.flatMap(group => group.entries).filter(({ kind }) => kind)

  return {
    name: source.check_table_name ?? '',
    number: source.check_table_no ?? '',
    groups,
    /** Those that take part, in the order of the form. */
    entries,

    /** What has been entered on this phone, by the ids of the items. */
    get answers(): Answers {
      const answered = ({ item, answer, remark, photos }: Entry) => [item.check_item_id, { answer, remark, photos }]
      return Object.fromEntries(entries.map(answered))
    },
    set answers(answers) {
      for (const entry of entries) Object.assign(entry, answers[entry.item.check_item_id] ?? UNANSWERED)
    },

    /** A line for each failed answer, in the order of the form. */
    findings: (): string[] => entries.filter(fails).map(({ item }) => findingOf(item)),

    /** A text returns to what the server has, and stored pictures stay: they aren't deleted there. */
    reset(): void {
      for (const entry of entries) {
        const answer = answered && entry.kind === 'text' ? asText(entry.item.remark) : ''
        Object.assign(entry, { answer, remark: '', photos: [] })
      }
    },
  }
}

function entryOf(item: app.AnsweredItem, answered: boolean): Entry {
  const kind = KINDS[item.item_type]
  const blank: Entry = { item, kind, answer: '', remark: '', photos: [], stored: [] }
  return shallowReactive(answered ? { ...blank, ...enteredIn(item, kind) } : blank)
}

/** A score has to be given anew whenever the inspection is sent. */
function enteredIn({ check_res, remark, photos, check_item_id }: app.AnsweredItem, kind?: Kind): Partial<Entered> {
  const stored = (photos ?? []).map(({ file_guid, url }) => ({ file_guid, file_id: check_item_id, file_path: url }))
  if (kind === 'text') return { stored, answer: asText(remark) }
  return { stored, remark: asText(remark), answer: kind === 'choice' ? (codeOf(check_res) === 1 ? YES : NO) : '' }
}

export const titleOf = ({ row_num, check_item_name }: app.TableItem): string => `${row_num}、${check_item_name}`
const findingOf = ({ row_num, buhege_desc }: app.TableItem): string => `${row_num}、${buhege_desc ?? ''}`

/** Numbers are compared with texts as numbers. What has no answer hasn't failed. */
function isFailure(answer: unknown, { buhege_val }: app.TableItem): boolean {
  if (asText(answer) === '' || buhege_val === null || buhege_val === undefined) return false
  return typeof answer === typeof buhege_val ? answer === buhege_val : Number(answer) === Number(buhege_val)
}

/** While a table is filled, only a yes or a no can fail. */
export const fails = ({ kind, answer, item }: Entry): boolean => kind === 'choice' && isFailure(answer, item)

/** In a stored inspection an item of any kind can. */
export const hasFailed = (item: app.AnsweredItem): boolean => isFailure(item.check_res, item)

export const storedFindings = ({ groups }: app.CheckTable<app.AnsweredItem>): string[] =>
  groups.flatMap(({ items }) => items.filter(hasFailed).map(findingOf))

const NEEDS_PHOTO: Record<string, string[]> = { 1: [YES, NO], 2: [YES], 3: [NO] }

export const needsPhoto = ({ kind, item }: Entry, answer: string): boolean =>
  kind === 'choice' && !!NEEDS_PHOTO[item.photo_rule]?.includes(answer)

export const takesPhotos = ({ kind, item }: Entry): boolean => kind !== 'choice' || !!NEEDS_PHOTO[item.photo_rule]

/** More than 0, with two decimals at most. */
export const isScore = (typed: string): boolean => /^([1-9]\d*(\.\d{1,2})?|0\.\d{1,2})$/.test(String(Number(typed)))

type Rule = [breaks: (entry: Entry) => boolean, message: (row: number | string, place: number) => string]

const RULES: Rule[] = [
  [({ kind, answer }) => kind === 'choice' && !answer, row => `请选择第${row}项!`],
  [({ answer }) => !answer, row => `请填写第${row}项!`],
  [({ kind, answer }) => kind === 'score' && !isScore(answer), (_, place) => `第${place + 1}项填写的分值不符合规范！`],
  [
    entry => needsPhoto(entry, entry.answer) && !entry.photos.length && !entry.stored.length,
    row => `请给第${row}项拍照！`,
  ],
]

/** What keeps a table from being sent. */
export function firstGap({ entries }: CheckTable): { entry: Entry; message: string } | undefined {
  for (const [breaks, message] of RULES) {
    const entry = entries.find(breaks)
    if (entry) return { entry, message: message(entry.item.row_num, entries.indexOf(entry)) }
  }
  return undefined
}
