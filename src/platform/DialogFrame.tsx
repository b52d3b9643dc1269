import { Popup, type PopupProps } from 'vant'
import type { FunctionalComponent } from 'vue'
import { comesUp } from './taps'

interface DialogFrameProps extends Partial<Pick<PopupProps, 'show' | 'teleport' | 'zIndex'>> {
  /** "" shows none. */
  title: string
  /** Its name for a screen reader, where that isn't the title. */
  label?: string
  role?: 'alertdialog'
  class?: string
}

/** What every dialog is drawn in: a title, its children, and a row of `buttons`. A tap beside it doesn't close it. */
export const DialogFrame: FunctionalComponent<DialogFrameProps> = ({ title, label, show = true }, { slots }) => (
  <Popup
    show={show}
    destroyOnClose
    round
    class="dialog"
    aria-label={label ?? (title || '提示')}
    closeOnClickOverlay={false}
    onOpen={comesUp}
  >
    {title && <h2 class="dialog-title">{title}</h2>}
    {slots.default?.()}
    <div class="dialog-buttons">{slots.buttons?.()}</div>
  </Popup>
)
DialogFrame.props = ['title', 'label', 'show']
