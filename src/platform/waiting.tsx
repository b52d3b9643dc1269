import { Loading } from 'vant'
import { defineComponent, shallowRef } from 'vue'

interface Wait {
  text: string
  backCloses: boolean
}

const current = shallowRef<Wait>()

/**
 * Shows the one waiting indicator of the client, which blocks taps. A later call retitles it. The function that comes
 * back ends it unless somebody else has taken it over; `endWaiting` ends it whoever asked for it.
 */
export function wait(text = '', { backCloses = false } = {}): () => void {
  const own: Wait = { text, backCloses }
  current.value = own
  return () => {
    if (current.value === own) endWaiting()
  }
}

export function endWaiting(): void {
  current.value = undefined
}

export const isWaiting = (): boolean => !!current.value

/** What the back key does while the client waits: it ends the indicator where that is allowed. */
export function backWhileWaiting(): boolean {
  if (current.value?.backCloses) endWaiting()
  else return isWaiting()
  return true
}

export const WaitingIndicator = defineComponent(() => () => {
  if (!current.value) return null
  return (
    <div class="waiting" role="status" aria-live="polite">
      <div class="waiting-box">
        <Loading vertical color="#fff">
          {current.value.text || '加载中…'}
        </Loading>
      </div>
    </div>
  )
})
