import { CellGroup } from 'vant'
import { defineComponent, type FunctionalComponent } from 'vue'
import { Radios, YES_OR_NO } from '#blocks/answers'
import { isRight, type Question } from './findings'

const Asked = defineComponent(
  (props: { question: Question; number: number }) => () => {
    const { question } = props
    return (
      <fieldset
        class={['inspection-question', { 'inspection-wrong': !isRight(question) }]}
        aria-label={question.check_item}
      >
        <span>
          {props.number}.{question.check_item}
        </span>
        <Radios
          entries={YES_OR_NO.entries}
          modelValue={String(question.value)}
          onUpdate:modelValue={value => Object.assign(question, { value })}
        />
      </fieldset>
    )
  },
  { props: ['question', 'number'] },
)

/** A check list. An answer that keeps the animals from passing stands out. */
export const Questions: FunctionalComponent<{ title?: string; list?: Question[] }> = ({ title, list = [] }) => (
  <CellGroup inset title={title}>
    {list.map((question, place) => (
      <Asked key={place} question={question} number={place + 1} />
    ))}
  </CellGroup>
)
