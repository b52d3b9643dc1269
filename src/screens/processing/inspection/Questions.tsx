import { CellGroup } from 'vant'
import type { FunctionalComponent } from 'vue'
import { Radios, YES_OR_NO } from '#blocks/answers'
import { isRight, type Question } from './findings'

const Asked: FunctionalComponent<{ question: Question; number: number }> = ({ question, number }) => (
  <fieldset
    class={['inspection-question', { 'inspection-wrong': !isRight(question) }]}
    aria-label={question.check_item}
  >
    <span>
      {number}.{question.check_item}
    </span>
    <Radios
      entries={YES_OR_NO.entries}
      modelValue={String(question.value)}
      onUpdate:modelValue={value => Object.assign(question, { value })}
    />
  </fieldset>
)

/** A check list. An answer that keeps the animals from passing stands out. */
export const Questions: FunctionalComponent<{ title?: string; list?: Question[] }> = ({ title, list = [] }) => (
  <CellGroup inset title={title}>
    {list.map((question, place) => (
      <Asked key={place} question={question} number={place + 1} />
    ))}
  </CellGroup>
)
