import DOMPurify from 'dompurify'
import { isWebAddress } from '../../../platform'
import { businessServer } from '../../../requests/operation'

/** Things that a text needs none of: they would restyle the client, or ask its users for something. */
const FORBIDDEN = {
  FORBID_TAGS: ['style', 'form', 'input', 'button', 'textarea', 'select', 'map', 'area', 'dialog'],
  FORBID_ATTR: ['class', 'id', 'name'],
}

/** The body of a bulletin as markup that may be shown. */
export function bodyOf(content: string | undefined): string {
  const body = DOMPurify.sanitize(unpacked(content ?? ''), {
    ...FORBIDDEN,
    USE_PROFILES: { html: true },
    RETURN_DOM: true,
  }) as HTMLElement
  for (const name of ['href', 'src']) for (const element of body.querySelectorAll(`[${name}]`)) complete(element, name)
  return body.innerHTML
}

/** Bodies come percent-escaped, their markup as entities. Markup that comes as such is dropped, its text stays. */
const unpacked = (content: string): string =>
  new DOMParser().parseFromString(unescape(content), 'text/html').body.textContent ?? ''

/** What a body refers to lies on the server that sent it, unless it says otherwise. Only pages of the web are referred to. */
function complete(element: Element, name: string): void {
  const given = element.getAttribute(name) ?? ''
  const address = URL.canParse(given, businessServer()) ? new URL(given, businessServer()).href : ''
  if (given && isWebAddress(address)) element.setAttribute(name, address)
  else if (!given.startsWith('data:image/')) element.removeAttribute(name)
}
