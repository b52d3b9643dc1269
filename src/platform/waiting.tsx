import { Loading } from 'vant'
import { defineComponent, shallowRef } from 'vue'

interface Wait {
  text: string
  /** What the back key does besides ending the indicator; without it the key is dead meanwhile. False: it also goes back. */
  onBack?: () => unknown
}

const current = shallowRef<Wait>()

/**
 * Shows the one waiting indicator of the client, which blocks taps. A later call retitles it. The function that comes
 * back ends it unless somebody else has taken it over; `endWaiting` ends it whoever asked for it.
 */
export function wait(text = '', { onBack }: Pick<Wait, 'onBack'> = {}): () => void {
  const own: Wait = { text, onBack }
  current.value = own
  return () => {
    if (current.value === own) endWaiting()
  }
}

export function endWaiting(): void {
  current.value = undefined
}

export const isWaiting = (): boolean => !!current.value

/** What the back key does while the client waits; false when it has still to go back. */
export function backWhileWaiting(): boolean {
  const onBack = current.value?.onBack
  if (!onBack) return isWaiting()
  endWaiting()
  return onBack() !== false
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
