/** Lines of menus, tabs and the like are no buttons to a browser, which passes them the focus but no keys. */
const KEYED = ['button', 'tab', 'radio', 'checkbox', 'menuitemradio'].map(role => `[role=${role}][tabindex="0"]`).join()

addEventListener('keydown', event => {
  const { key, target, repeat } = event
  if (!['Enter', ' '].includes(key) || !(target instanceof HTMLElement)) return
  if (!target.matches(KEYED) || target.matches('button, a, input')) return
  event.preventDefault()
  if (!repeat) target.click()
})

/** In a form the keyboard's Enter sends it, which the control of its fields would cancel. */
addEventListener(
  'keypress',
  event => event.target instanceof HTMLInputElement && event.target.form && event.stopPropagation(),
  { capture: true },
)

export {}
