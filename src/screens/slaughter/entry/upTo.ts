import { nextTick } from 'vue'
import { alert } from '#platform'

/** Cuts what is typed beyond a length. The field has to hold the whole text first, or it would go on showing it. */
export const upTo = (length: number, complaint: string, hold: (text: string) => void) => async (text: string) => {
  hold(text)
  if (text.length <= length) return
  void alert(complaint)
  await nextTick()
  hold(text.slice(0, length))
}
