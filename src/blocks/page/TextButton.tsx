import type { FunctionalComponent } from 'vue'
import './page.css'

interface TextButtonProps {
  class?: string
  disabled?: boolean
  onClick?: () => unknown
}

/** A button that is its text, within a line or in the title bar. */
export const TextButton: FunctionalComponent<TextButtonProps> = (_, { slots }) => (
  <button type="button" class="text-button">
    {slots.default?.()}
  </button>
)
TextButton.props = []
