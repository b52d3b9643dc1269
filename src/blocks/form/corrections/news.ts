import { nextTick } from 'vue'
import { isRead, type StoredRecord } from '#blocks/record'
import { type Ask, fillIn, unanswered } from '#requests'
import { bringIntoView } from '../fields/sight'
import { mayBeSent, takeCorrections } from './corrections'
import { isSame } from './merging'
import { fieldsOnScreen, type News, newsSince, tell } from './onScreen'

type Stored = StoredRecord<unknown>

/** Whether what rests on a stored record can be sent: others may have changed that since it was read. */
export async function isUnchanged(ask: Ask, stored: Stored): Promise<boolean> {
  const { edited } = stored
  const canGo = await mayBeSent(ask, stored, edited ? takeCorrections : async (...news) => !(await tellNews(...news)))
  if (edited && canGo) edited.sent = JSON.stringify(edited.fields)
  return canGo
}

/** Shows what has become of a record that its user has read, and tells him what is new. Answers whether anything is. */
export async function tellNews(stored: Stored, now: unknown): Promise<boolean> {
  if (isSame(stored.record, now)) return false
  isRead.value = true
  const news = await show(stored, now).finally(() => {
    isRead.value = false
  })
  if (news.size) await tell(inShort(news), unanswered.value)
  return news.size > 0
}

/** Answers what the screen says differently with the record as it is now, and unfolds that. */
async function show(stored: Stored, now: unknown): Promise<News> {
  await nextTick()
  const [fields, heads] = [fieldsOnScreen(true), headsOnScreen()]
  await fillIn(() => {
    stored.record = now
  })
  await stored.take?.(now)
  await nextTick()
  const named = newsSince(fields, fieldsOnScreen(true))
  // The head of a record mostly says once more what is told by name.
  const news = named.size ? named : changedHeads(heads)
  for (const line of [...news.values()].reverse()) void bringIntoView(line)
  return news
}

const MOST = 8

/** A record that has taken its next step says much that is new. */
function inShort(news: News): News {
  const told = [...news].slice(0, MOST)
  const [[, first] = []] = told
  if (!first) return news
  if (news.size > MOST) told.push([`等共${news.size}处`, first])
  return new Map(told)
}

/** Texts that have no name, as those at the head of a record. */
const headsOnScreen = (): News =>
  new Map(
    [...document.querySelectorAll('.view:not([inert]) main :not(:has(*)), .van-popup:not(.dialog) :not(:has(*))')]
      .filter(one => !one.closest('.record, table, .check-item, .van-field, .van-button'))
      .map(one => [one.textContent, one]),
  )

function changedHeads(before: News): News {
  const now = headsOnScreen()
  const rowOf = (head: Element) => head.closest('.row')
  // Other rows of a list come and go meanwhile; one that was corrected stays the same element.
  const rows = new Set([null, ...[...before.values()].map(rowOf)])
  const gone = [...before].filter(([text, head]) => !now.has(text) && (head.isConnected || !rowOf(head)))
  const come = [...now].filter(([text, head]) => !before.has(text) && rows.has(rowOf(head)))
  return new Map(come.map(([text, head], place) => [`“${gone[place]?.[0] ?? ''}”改为“${text}”`, head]))
}
