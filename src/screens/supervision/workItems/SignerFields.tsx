import { CellGroup } from 'vant'
import type { FunctionalComponent } from 'vue'
import { SelectField, SignatureField } from '#blocks/form'
import type { Fix } from '#platform'
import type { Signatures, Signers } from './signers'

export const CoInspectorField: FunctionalComponent<{ signers: Signers }> = ({ signers }) => (
  <SelectField
    label="同行人员"
    placeholder="请选择同行人员"
    required={signers.isRequired}
    choices={signers.colleagues}
    modelValue={signers.withuserid()}
    onUpdate:modelValue={signers.choose}
  />
)

interface SignatureFieldsProps {
  signers: Signers
  position: Fix
  /** What follows the counterpart's name. */
  word?: string
}

/** The three signatures of a check; the last one only when somebody came along. */
export const SignatureFields: FunctionalComponent<SignatureFieldsProps> = ({ signers, position, word = '签名' }) => {
  const { signatures, names } = signers
  const coInspector = signers.coInspector()
  const field = (box: keyof Signatures, label: string) => (
    <SignatureField required label={label} position={position} v-model={signatures[box]} />
  )
  return (
    <CellGroup inset title="签名确认">
      {field('cp_sign', names.counterpart + word)}
      {field('check_sign1', `${names.inspector}签名`)}
      {coInspector && field('check_sign2', `${coInspector}签名`)}
    </CellGroup>
  )
}
