import { nextTick } from 'vue'

/** Bubbles from what is to be seen to the groups that are folded over it. */
export const UNFOLD = 'unfold'

/** Scrolls to an element, also to one that is folded away. */
export async function bringIntoView(element?: Element): Promise<void> {
  element?.dispatchEvent(new Event(UNFOLD, { bubbles: true }))
  await nextTick()
  element?.scrollIntoView({ block: 'center' })
}

/** Marks the fields that can be filled in, in contrast to those that are only shown. */
export const isField = { 'data-field': '' }

const NAMED = ':is([data-field], .van-cell--clickable, section[aria-label], .van-cell-group__title)'

/**
 * What a message on the screen is about: the field, link, block of pictures or group whose name stands in its first line. Of
 * several, the longest name says it best.
 */
export function namedIn(message: string): Element | undefined {
  const line = bare(message.split('\n')[0])
  let found: Element | undefined
  let longest = 1
  for (const element of document.querySelectorAll(`.view:not([inert]) ${NAMED}`)) {
    for (const name of namesOf(element).map(bare)) {
      if (name.length <= longest || !line.includes(name)) continue
      found = element
      longest = name.length
    }
  }
  return found
}

function namesOf(element: Element): (string | null | undefined)[] {
  if (!element.matches('.van-cell')) return [element.ariaLabel ?? element.textContent]
  return [element.querySelector('.van-cell__title')?.textContent, element.querySelector('input')?.placeholder]
}

/** Behind a name may stand its unit. */
const bare = (text?: string | null): string => (text ?? '').replace(/（.*）|[\s*：]/g, '')
