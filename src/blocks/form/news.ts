import { nextTick } from 'vue'
import { isRead, type StoredRecord } from '#blocks/record'
import { type Ask, fillIn, unanswered } from '#requests'
import { fieldsOnScreen, mayBeSent, newsSince, takeCorrections, tell } from './corrections'
import { isSame } from './merging'
import { bringIntoView } from './sight'

type Stored = StoredRecord<unknown>
/** What has changed, each with where it stands. */
type News = Map<string, Element>

/** Whether what rests on a stored record can be sent: others may have changed that since it was read. */
export const isUnchanged = (ask: Ask, stored: Stored): Promise<boolean> =>
  mayBeSent(ask, stored, stored.edited ? takeCorrections : async (...news) => !(await tellNews(...news)))

/** Shows what has become of a record that its user has read, and tells him what is new. Answers whether anything is. */
export async function tellNews(stored: Stored, now: unknown): Promise<boolean> {
  if (isSame(stored.record, now)) return false
  isRead.value = true
  const news = await show(stored, now).finally(() => {
    isRead.value = false
  })
  if (news.size) await tell(inShort(news))
  return news.size > 0
}

/** Answers what the screen says differently with the record as it is now, and unfolds that. */
async function show(stored: Stored, now: unknown): Promise<News> {
  await nextTick()
  const [fields, lines, heads] = [fieldsOnScreen(), linesOnScreen(), headsOnScreen()]
  await fillIn(() => {
    stored.record = now
  })
  await stored.take?.(now)
  await nextTick()
  const named: News = new Map([...changedLines(lines), ...newsSince(fields)])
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
  // Nobody knows whether a record has arrived to which no answer came.
  if (unanswered.value) told.push(['（也可能是您上次提交的结果）', first])
  return new Map(told)
}

/** The lines of a record, the cells of its tables, the items of a check, and fields that only show something or are signed. */
const LINES = '.record > div, tbody td, .check-item, .van-field:not(:has(input, textarea, [role]))'
const SIGNED = '已签'

interface Line {
  line: Element
  text: string
  /** Others of the same number are another text. */
  pictures: string
}

function linesOnScreen(): Map<string, Line> {
  const lines = new Map<string, Line>()
  for (const line of document.querySelectorAll(`.view:not([inert]) :is(${LINES})`)) {
    let name = nameOf(line)
    while (lines.has(name)) name += ' '
    const pictures = [...line.querySelectorAll('img')].map(({ src }) => src)
    lines.set(name, { line, text: textOf(line), pictures: pictures.join() })
  }
  return lines
}

function nameOf(line: Element): string {
  const label = line.querySelector('dt')?.firstChild ?? line.querySelector('.van-field__label')
  if (!(line instanceof HTMLTableCellElement))
    return (label?.textContent ?? line.ariaLabel ?? '').replace(/[*：:\s]+$/, '')
  const heading = line.closest('table')?.tHead?.rows[0]?.cells[line.cellIndex]
  return `第${(line.parentElement as HTMLTableRowElement).sectionRowIndex + 1}行${heading?.textContent ?? ''}`
}

function textOf(line: Element): string {
  if (line.querySelector('.signature-image, .record-signature')) return SIGNED
  if (line.matches('.signature')) return ''
  const content = line.querySelector('dd, .van-field__control') ?? line
  const strip = content.querySelector('.photo-strip')
  const answers = [...content.querySelectorAll('[aria-checked=true], [role=img]')]
  const words = content.querySelector('[role=radiogroup]') ? '' : content.textContent
  const photos = strip ? `${content.querySelectorAll('.photo').length}张照片` : ''
  return [words, ...answers.map(one => one.textContent || one.ariaLabel), photos].filter(Boolean).join()
}

function changedLines(before: Map<string, Line>): News {
  const now = linesOnScreen()
  const news: News = new Map()
  for (const name of new Set([...now.keys(), ...before.keys()])) {
    const [former, line] = [before.get(name), now.get(name)]
    const change = changeOf(former, line)
    if (change) news.set(`${name.trim()}：${change}`, (line ?? (former as Line)).line)
  }
  return news
}

function changeOf(former?: Line, line?: Line): string | undefined {
  const [was, is] = [former?.text ?? '', line?.text ?? '']
  if (was === is) return (former?.pictures ?? '') === (line?.pictures ?? '') ? undefined : '已更换'
  // A form that is gone asks for no signature.
  if (former?.line.matches('.signature') && !is) return line && '请重新签字'
  return former ? `“${was}”改为“${is}”` : `“${is}”`
}

/** Texts that have no name, as those at the head of a record. */
const headsOnScreen = (): News =>
  new Map(
    [...document.querySelectorAll('.view:not([inert]) main :not(:has(*)), .van-popup:not(.dialog) :not(:has(*))')]
      .filter(one => !one.closest(`${LINES}, .van-field, .van-button`))
      .map(one => [one.textContent, one]),
  )

function changedHeads(before: News): News {
  const now = headsOnScreen()
  const gone = [...before.keys()].filter(text => !now.has(text))
  const come = [...now].filter(([text]) => !before.has(text))
  return new Map(come.map(([text, head], place) => [`“${gone[place] ?? ''}”改为“${text}”`, head]))
}
