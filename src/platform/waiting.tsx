import { Button, Loading } from 'vant'
import { defineComponent, type FunctionalComponent, shallowRef, watch } from 'vue'
import { confirm } from './dialogs'
import { uploader } from './uploader'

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

/** Shows it until something has come, or the user turns back. Answers whether it has. */
export async function waitFor(coming: Promise<unknown>, text?: string): Promise<boolean> {
  let end = (): void => {}
  const left = new Promise<boolean>(leave => {
    end = wait(text, { onBack: () => leave(false) })
  })
  return Promise.race([left, coming.then(() => true)]).finally(end)
}

export function endWaiting(): void {
  current.value = undefined
}

export const isWaiting = (): boolean => !!current.value

/** Does something that would come between, such as opening a view, as soon as nothing is waited for. */
export function afterWaiting(run: () => void): void {
  if (isWaiting()) watch(isWaiting, run, { once: true })
  else run()
}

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
        {uploader.newest && <UploadProgress />}
      </div>
    </div>
  )
})

async function askToStop(): Promise<void> {
  const over = uploader.newest?.over
  const text = '记录可能已经到达服务器。停止后请先核对，再重新提交，以免重复。'
  const question = { title: '停止上传？', yes: '停止', no: '继续上传', until: over?.signal }
  if (await confirm(text, question)) over?.abort()
}

/** Appears only after a moment, so that a short upload doesn't flicker. */
const UploadProgress: FunctionalComponent = () => {
  const { percent = 0 } = uploader.newest ?? {}
  return (
    <div class="waiting-upload">
      {percent < 100 ? (
        <span role="progressbar" aria-live="off" aria-label="上传进度" aria-valuenow={percent}>
          已上传{percent}%
        </span>
      ) : (
        <span>已全部发出，正在等待服务器答复。网络慢时需要几分钟。</span>
      )}
      <Button size="small" onClick={askToStop}>
        停止
      </Button>
    </div>
  )
}
