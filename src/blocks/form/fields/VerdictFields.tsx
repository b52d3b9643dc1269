import type { FunctionalComponent } from 'vue'
import { twoAnswers } from '#blocks/answers'
import type { Fix } from '#platform'
import { ChoiceField } from './ChoiceField'
import { NoteField } from './fields'
import { noSignature, type Signature, SignatureField } from './SignatureField'

/** What an official decides on a record. Each request has its own codes for `passed`. */
export interface Verdict {
  passed: boolean
  /** Of a refusal; a pass has none. */
  reason: string
  signature: Signature
}

export const newVerdict = (): Verdict => ({ passed: true, reason: '', signature: noSignature() })

interface VerdictFieldsProps {
  verdict: Verdict
  label: string
  /** Written as "pass/refuse". */
  answers: string
  /** What differs from the usual field for the reason. */
  reason?: { label?: string; placeholder?: string; whenMissing?: string }
  /** Without it nobody signs. */
  signature?: { label: string; position: Fix; whenMissing?: string }
}

/** Pass, or refuse with a reason, and sign. Its children are what only a pass asks for. */
export const VerdictFields: FunctionalComponent<VerdictFieldsProps> = (
  { verdict, label, answers, reason, signature },
  { slots },
) => (
  <>
    <ChoiceField
      label={label}
      choices={{ entries: twoAnswers(answers) }}
      modelValue={verdict.passed ? '1' : '0'}
      onUpdate:modelValue={answer =>
        Object.assign(verdict, { passed: answer === '1', reason: answer === '1' ? '' : verdict.reason })
      }
    />
    {verdict.passed ? (
      slots.default?.()
    ) : (
      <NoteField
        label="原因"
        placeholder="请填写原因"
        whenMissing="请填写原因！"
        required
        formatter={text => text.trimStart()}
        {...reason}
        v-model={verdict.reason}
      />
    )}
    {signature && (
      <SignatureField required whenMissing={`请${signature.label}！`} {...signature} v-model={verdict.signature} />
    )}
  </>
)
