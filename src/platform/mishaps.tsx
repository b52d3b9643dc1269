import { Button } from 'vant'
import type { FunctionalComponent } from 'vue'
import { toast } from './dialogs'
import { endWaiting } from './waiting'

let tell = (_reason: unknown): void => {}

/** What else becomes of it, besides what the user sees. */
export function whenMishap(listener: typeof tell): void {
  tell = listener
}

/** Something was thrown that nobody expected: the user gets the screen back, and reads that it didn't work. */
export function mishap(reason: unknown): undefined {
  console.error('view failed', reason)
  endWaiting()
  toast('操作失败，请重试！')
  tell(reason)
}

/** What a loader finds, or nothing when it throws, just as when its request has failed. */
export async function attempt<Found>(load: () => Found | Promise<Found>): Promise<Found | undefined> {
  try {
    return await load()
  } catch (reason) {
    return mishap(reason)
  }
}

/** Vue names the place of an error in words during development, and by a number in a build. */
export const isDrawing = (place: string): boolean => /^(setup|render) function$|-[01]$/.test(place)

/** Stands above whatever is left of a view that couldn't be drawn whole; that keeps what the user has entered. */
export const NotDrawn: FunctionalComponent<{ onBack?: () => void; onRetry: () => void }> = ({ onBack, onRetry }) => (
  <div class="not-drawn" role="alert">
    <span>内容没有显示完整</span>
    {onBack && <Button onClick={onBack}>返回</Button>}
    <Button type="primary" onClick={onRetry}>
      重新加载
    </Button>
  </div>
)
NotDrawn.props = ['onBack', 'onRetry']
