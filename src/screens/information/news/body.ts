import DOMPurify from 'dompurify'
import { isWebAddress, parsedAddress } from '#platform'
import { businessServer } from '#requests'

/** Things that a text needs none of: they would restyle the client, or ask its users for something. */
const FORBIDDEN = {
  FORBID_TAGS: ['style', 'form', 'input', 'button', 'textarea', 'select', 'map', 'area', 'dialog'],
  FORBID_ATTR: ['class', 'id', 'name', 'srcset', 'autoplay'],
}

/** What the styles of a text may say. Sizes and places are meant for paper or a wide screen, or to cover the client. */
const STYLES = [
  ...'text-align text-decoration vertical-align font-weight font-style display color background-color'.split(' '),
  ...['top', 'right', 'bottom', 'left'].map(side => `border-${side}`),
]

/** The body of a bulletin as markup that may be shown. */
export function bodyOf(content: string | undefined): string {
  const body = DOMPurify.sanitize(unpacked(content ?? ''), {
    ...FORBIDDEN,
    USE_PROFILES: { html: true },
    RETURN_DOM: true,
  }) as HTMLElement
  for (const name of ['href', 'src']) for (const element of body.querySelectorAll(`[${name}]`)) complete(element, name)
  for (const element of body.querySelectorAll<HTMLElement>('[style]')) restyle(element)
  return body.innerHTML
}

/** Bodies come percent-escaped, their markup as entities. Markup that comes as such is dropped, its text stays. */
const unpacked = (content: string): string =>
  new DOMParser().parseFromString(unescape(content), 'text/html').body.textContent ?? ''

/**
 * What a body refers to lies on the server that sent it, unless it says otherwise. Only pages of the web are referred to,
 * and no places within the text.
 */
function complete(element: Element, name: string): void {
  const given = element.getAttribute(name)?.trim() ?? ''
  const server = `${businessServer()}/`
  const address = parsedAddress(given, server)?.href ?? ''
  if (/^[^#]/.test(given) && isWebAddress(address)) element.setAttribute(name, address)
  else if (!given.startsWith('data:image/')) element.removeAttribute(name)
}

function restyle(element: HTMLElement): void {
  const said = STYLES.map(name => [name, element.style.getPropertyValue(name)] as const)
  element.removeAttribute('style')
  for (const [name, value] of said) element.style.setProperty(name, value)
}
