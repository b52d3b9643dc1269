/*
 * Shows one key per province and answers the view that opened it. A choice calls setJC there
 * first; then, as with the back key or a tap beside the keys, the keypad closes and hideQuery1 is
 * called.
 */
import { PROVINCES } from '#blocks/pickers'
import { callIn, defineScreen } from '#platform'
import { settings } from '#settings'
import './plateProvince.css'

/** The character with which a plate begins, for the form that lies below. */
export default defineScreen(view => {
  const home = settings.plateProvince
  // The home province is put first and cut from the rest, so it does not appear twice; spreading
  // the string gives one key per character.
  const keys = [home, ...PROVINCES.replace(home, '')]

  function leave(): void {
    view.close()
    callIn(view.opener, 'hideQuery1')
  }
  function choose(province: string): void {
    callIn(view.opener, 'setJC', province)
    leave()
  }
  view.onBack(leave)

  return () => (
    <>
      <button type="button" class="provinces-beside" aria-label="关闭" onClick={leave} />
      <div class="provinces">
        {keys.map(province => (
          <button type="button" onClick={() => choose(province)}>
            {province}
          </button>
        ))}
      </div>
    </>
  )
})
