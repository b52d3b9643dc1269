import { Button, Form, type FormInstance } from 'vant'
import { defineComponent, provide, ref, type SetupContext } from 'vue'
import { Page } from '../Page'
import { FIELD_RULES, type FieldRules } from './rules'
import { type RecordForm, useSubmission } from './submission'
import './form.css'

/** A page that fills a record and sends it: its fields, and below them the one button that matters. */
interface FormPageProps<Reply> {
  title?: string
  form: RecordForm<Reply>
  /** How required fields of this form are judged and named. */
  rules?: FieldRules
  /** What the button says. */
  button?: string
}

export const FormPage = defineComponent(
  <Reply,>(props: FormPageProps<Reply>, { slots }: SetupContext) => {
    const fields = ref<FormInstance>()
    if (props.rules) provide(FIELD_RULES, props.rules)

    async function missingField(): Promise<string | undefined> {
      try {
        await fields.value?.validate()
        return undefined
      } catch (failures) {
        const [first] = failures as { name: string; message: string }[]
        if (first) fields.value?.scrollToField(first.name, { block: 'center' })
        return first?.message
      }
    }

    const { submit, busy } = useSubmission(props.form, missingField)
    return () => (
      <Page
        title={props.title}
        v-slots={{
          right: slots.right,
          default: () => (
            <Form ref={fields} showErrorMessage={false} validateTrigger={[]}>
              {slots.default?.()}
            </Form>
          ),
          footer: () =>
            slots.footer?.({ submit, busy: busy.value }) ?? (
              <Button type="primary" disabled={busy.value} onClick={submit}>
                {props.button ?? '提交'}
              </Button>
            ),
        }}
      />
    )
  },
  { props: ['title', 'form', 'rules', 'button'] },
)
