import { alert } from '#platform'
import { bringIntoView } from '../fields/sight'

/** What is only read: lines of a record, cells of its tables, items of a check, and fields that show something or are signed. */
const READ =
  '.record > div, tbody td, fieldset:not(:has(input, textarea)), .van-field:not(:has(input, textarea, [role]))'
/** Fields, the items of a check, the figures of a table, and blocks of pictures with their questions. */
const FIELDS = '.van-field, fieldset[aria-label], td > input, section[aria-label]:not(.record-part):has(.photo-strip)'
const ALL = `:is(${FIELDS}, ${READ})`
const ENTERED = 'input:not([type=radio]), textarea, [aria-checked=true], label:has(:checked), [role=img]'
const SIGNED = '已签'

interface Field {
  field: Element
  text: string
  /** Those that are stored, in whichever order: others of the same number are another text. */
  pictures: string
}

export type Fields = Map<string, Field>
/** What has changed, each with where it stands. */
export type News = Map<string, Element>

/**
 * What has been filled in on the screen, or all that it says, by the names of its fields: one that was gone is another element
 * when it is back.
 */
export function fieldsOnScreen(isRead = false): Fields {
  const fields: Fields = new Map()
  for (const field of document.querySelectorAll(`.view:not([inert]) ${ALL}`)) {
    if (!isRead && field.matches(READ)) continue
    let name = nameOf(field)
    // Several may have the same one.
    while (fields.has(name)) name += ' '
    const pictures = [...field.querySelectorAll('img')].map(({ src }) => src).filter(src => !/^(blob|data):/.test(src))
    fields.set(name, { field, text: textIn(field), pictures: pictures.sort().join() })
  }
  return fields
}

function textIn(field: Element): string {
  if (field.querySelector('.signature-image, .record-signature')) return SIGNED
  if (field.matches('.signature')) return ''
  const entered = [field, ...field.querySelectorAll(ENTERED)].filter(
    one => one.matches(ENTERED) && one.closest(ALL) === field,
  )
  const texts = entered.map(wordsOf)
  if (field.matches(READ) && !field.querySelector('[role=radiogroup]'))
    texts.unshift(
      (field.querySelector('dd, .van-field__control') ?? field).textContent.replace(field.ariaLabel ?? '', ''),
    )
  if (field.querySelector('.photo-strip'))
    texts.push(`${field.querySelectorAll('.photo:not(.photo-add)').length}张照片`)
  // Of a plate only the rest is typed.
  const start = [...field.querySelectorAll('select, .plate-province')].map(wordsOf).join('')
  return start + texts.filter(Boolean).join()
}

/** A mark says by its label what a field says by its value. */
const wordsOf = (one: Element): string =>
  ('value' in one && String(one.value)) || one.textContent || (one.matches('[role=img]') && one.ariaLabel) || ''

function nameOf(field: Element): string {
  const label = field.querySelector('dt')?.firstChild ?? field.querySelector('.van-field__label')
  if (!(field instanceof HTMLTableCellElement))
    return (field.ariaLabel ?? label?.textContent ?? '').replace(/[*：:\s]+$/, '')
  const heading = field.closest('table')?.tHead?.rows[0]?.cells[field.cellIndex]
  return `第${(field.parentElement as HTMLTableRowElement).sectionRowIndex + 1}行${heading?.textContent ?? ''}`
}

/** A line for each field that says something else than `before`, or than `others` have made of it. */
export function newsSince(before: Fields, now: Fields, others?: Fields): News {
  const news: News = new Map()
  for (const name of new Set([...now.keys(), ...before.keys()])) {
    const [was, is] = [before.get(name), now.get(name)]
    const change = changeOf(was, is, others?.get(name)?.text)
    if (change) news.set(`${name.trim()}：${change}`, (is ?? (was as Field)).field)
  }
  return news
}

function changeOf(was?: Field, is?: Field, theirs = is?.text): string | undefined {
  const { field, text, pictures } = is ?? (was as Field)
  const former = was ?? is
  if (former?.text === is?.text && theirs !== is?.text) return `您填写“${text}”，他人改为“${theirs}”`
  // What is filled in comes and goes with others.
  if (!was || !is) return field.matches('.record > div, td') && text ? `“${text}”${is ? '' : '改为“”'}` : undefined
  if (was.text !== text) return field.matches('.signature') && !text ? '请重新签字' : `“${was.text}”改为“${text}”`
  return was.pictures === pictures ? undefined : '已更换'
}

/** Nobody knows whether a record has arrived to which no answer came: then it `mayBeOwn`. */
export async function tell(news: News, mayBeOwn: unknown): Promise<void> {
  void bringIntoView([...news.values()][0])
  const lines = ['记录已被他人修改，请核对后再提交', ...news.keys()]
  if (mayBeOwn) lines.push('（也可能是您上次提交的结果）')
  await alert(lines.join('\n'))
}
