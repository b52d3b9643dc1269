import { type FunctionalComponent, withModifiers } from 'vue'
import { scanCode } from '#blocks/pickers'
import { useView } from '#platform'
import { FieldButton } from './FieldButton'
import { type FieldSlots, TextField, type TextFieldProps } from './fields'
import { asDigits } from './formats'

interface CodeFieldProps extends TextFieldProps {
  /** Gets what was read, which often has to be looked up before it fills the field. Without it nothing can be scanned. */
  onScan?: (code: string) => unknown
}

/** A code that is typed or scanned; a `readonly` one is only scanned, by a tap anywhere on it. */
export const CodeField: FunctionalComponent<CodeFieldProps, [], FieldSlots> = ({ onScan, ...given }, { slots }) => {
  const view = useView()
  if (!onScan || given.disabled) return <TextField {...given} v-slots={slots} />
  const scan = (): unknown => scanCode(view, onScan)
  const extra = () => <FieldButton icon="scan" label="扫码" onClick={withModifiers(scan, ['stop'])} />
  return <TextField {...given} onClick={given.readonly ? scan : undefined} v-slots={{ ...slots, extra }} />
}
CodeField.inheritAttrs = false

/** The number of a quarantine certificate; `isCertificateNumber` tells whether it is whole. */
export const CertificateField: FunctionalComponent<CodeFieldProps, [], FieldSlots> = (given, { slots }) => (
  <CodeField inputmode="numeric" formatter={asDigits} {...given} v-slots={slots} />
)
CertificateField.inheritAttrs = false
