import { Icon } from 'vant'
import type { FunctionalComponent } from 'vue'
import './form.css'

interface FieldButtonProps {
  icon: string
  /** What it does, since it shows no words. */
  label: string
  disabled?: boolean
  onClick: (event: MouseEvent) => unknown
}

/** A sign to tap at the end of a line. */
export const FieldButton: FunctionalComponent<FieldButtonProps> = ({ icon, label }) => (
  <button type="button" class="field-scan" aria-label={label}>
    <Icon name={icon} size={24} />
  </button>
)
FieldButton.props = ['icon', 'label']
