import { hosting, pageAt } from '#blocks/page'
import { isWebAddress, runtime } from '#platform'

/** An article of the help, or what a bulletin refers to. Some pages of the web show nowhere but in the browser itself. */
export default hosting<{ title: string; list_page: string }>(({ title, list_page }) => {
  if (!isWebAddress(list_page)) return { title, address: pageAt(`pages/${list_page}`) }
  const buttons = () => (
    <button type="button" onClick={() => runtime.openPage(list_page)}>
      浏览器打开
    </button>
  )
  return { title, address: list_page, buttons }
})
