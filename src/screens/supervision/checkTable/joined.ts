import type { Photo } from '#blocks/photos'
import { readJson } from '#requests'
import { type Answers, type CheckTable, type Entry, YES } from './checkTable'

// How records and drafts hold a table: answers beside the ids of their items, remarks and scores only by their place.

const BETWEEN_REMARKS = '@_#_$'
export const LONGEST_REMARK = 300

/** A text item's answer travels as its remark. */
const remarkOf = ({ kind, answer, remark }: Entry): string => (kind === 'text' ? answer : remark)

/** The separator in a remark would move all later ones to the wrong items. */
function fitted(remark: string): string {
  let text = remark
  while (text.includes(BETWEEN_REMARKS)) text = text.replaceAll(BETWEEN_REMARKS, '')
  return text.length > LONGEST_REMARK ? [...text].slice(0, LONGEST_REMARK).join('') : text
}

// A draft writes a line break as "<br>"; the same letters typed by hand have to stay letters.
const marked = (text: string): string => text.replaceAll('&', '&amp;').replaceAll('<', '&lt;').replace(/\r?\n/g, '<br>')
const unmarked = (text: string): string =>
  text.replaceAll('<br>', '\n').replaceAll('&lt;', '<').replaceAll('&amp;', '&')

function answersOf({ entries }: CheckTable) {
  const answered = entries.filter(({ kind, answer }) => kind !== 'choice' || answer)
  return {
    item_ids: answered.map(({ item }) => item.check_item_id).join(),
    res_ids: answered.map(({ kind, answer }) => (kind === 'choice' ? answer : YES)).join(),
    // A comma makes no score valid; the wide one at least leaves the others in their places.
    score_vals: entries.map(({ kind, answer }) => (kind === 'score' ? answer.replaceAll(',', '，') : '')).join(),
  }
}

function photoListsOf({ entries }: CheckTable) {
  const photos = entries.flatMap(entry => entry.photos)
  return {
    pics: photos.map(({ path }) => path),
    pics_size: photos.map(({ size }) => size),
    pic_point: photos.map(({ point }) => point),
    pics_name: photos.map(({ name }) => name),
    pics_id: photos.map(({ block }) => block),
  }
}

/** As the server wants it: a remark has no lines, but what stood on two of them stays apart. */
export function asSent(table: CheckTable) {
  const { pic_point, ...pictures } = photoListsOf(table)
  const remarks = table.entries.map(entry => fitted(remarkOf(entry).replace(/[\r\n]+/g, ' ')))
  return { ...answersOf(table), remarks: remarks.join(BETWEEN_REMARKS), ...pictures, pics_point: pic_point }
}

export const asDraft = (table: CheckTable) => ({
  ...answersOf(table),
  remarks: table.entries.map(entry => marked(fitted(remarkOf(entry)))).join(BETWEEN_REMARKS),
  item_photos: JSON.stringify(photoListsOf(table)),
})

/** What such a draft says of the items of a table. */
export function answersIn({ entries }: CheckTable, draft: Partial<ReturnType<typeof asDraft>>): Answers {
  const results = draft.res_ids?.split(',') ?? []
  const choices = new Map(draft.item_ids?.split(',').map((id, place) => [id, results[place]]))
  const remarks = draft.remarks?.split(BETWEEN_REMARKS) ?? []
  const scores = draft.score_vals?.split(',') ?? []
  const photos = photosIn(draft.item_photos)
  const answers = entries.map(({ item, kind = 'choice' }, place) => {
    const id = String(item.check_item_id)
    const remark = unmarked(remarks[place] ?? '')
    const answer = { choice: choices.get(id), text: remark, score: scores[place] }[kind] ?? ''
    return [id, { answer, remark: kind === 'text' ? '' : remark, photos: photos.filter(({ block }) => block === id) }]
  })
  return Object.fromEntries(answers)
}

type PhotoLists = Partial<ReturnType<typeof photoListsOf>>

function photosIn(json = ''): Photo[] {
  // Earlier versions wrote single quotes in place of double ones.
  const lists = readJson<PhotoLists>(json) ?? readJson<PhotoLists>(json.replaceAll("'", '"')) ?? {}
  return (lists.pics ?? []).map((path, place) => ({
    path,
    size: Number(lists.pics_size?.[place] ?? 0),
    name: lists.pics_name?.[place] ?? '',
    point: lists.pic_point?.[place] ?? '',
    block: String(lists.pics_id?.[place] ?? /camera\/jiancha\/([^_]*)/.exec(path)?.[1]),
    type: 'pic',
  }))
}
