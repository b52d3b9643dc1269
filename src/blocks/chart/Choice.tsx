import type { FunctionalComponent } from 'vue'
import './choice.css'

/** The card in which one chooses what is counted. */
export const Choice: FunctionalComponent<{ class?: string }> = (_props, { slots }) => (
  <div class="card choice">{slots.default?.()}</div>
)
