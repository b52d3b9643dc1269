import { Stepper, type StepperProps } from 'vant'
import type { FunctionalComponent, VNode } from 'vue'

/** The control leaves its three parts without names, and lets the browser remember what is typed. */
function completeParts({ el }: VNode): void {
  for (const [place, name] of ['减少', '数量', '增加'].entries()) el?.children[place].setAttribute('aria-label', name)
  el?.querySelector('input').setAttribute('autocomplete', 'off')
}

/** A whole number between a minus and a plus that a thumb can hit. Screen readers are told its limit, which has to be finite. */
export const CountStepper: FunctionalComponent<Partial<StepperProps>> = props => (
  <Stepper
    integer
    max={Number.MAX_SAFE_INTEGER}
    inputWidth={64}
    buttonSize={44}
    // The plus stays beside its figure.
    style={{ display: 'flex' }}
    {...props}
    onVnodeMounted={completeParts}
  />
)
CountStepper.inheritAttrs = false
