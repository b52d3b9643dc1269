import { Button } from 'vant'
import { defineComponent, type SetupContext } from 'vue'
import { Page } from '../Page'
import { type FieldRules, useRequiredFields } from './required'
import { type RecordForm, useSubmission } from './submission'

interface FormPageProps<Reply> {
  title?: string
  form: RecordForm<Reply>
  rules?: FieldRules
  /** What the button says. */
  button?: string
}

/** A page that fills a record and sends it: its fields, and below them the one button that matters. */
export const FormPage = defineComponent(
  <Reply,>(props: FormPageProps<Reply>, { slots }: SetupContext) => {
    const { submit, busy } = useSubmission(props.form, useRequiredFields(props.rules))
    return () => (
      <Page
        title={props.title}
        v-slots={{
          right: slots.right,
          default: slots.default,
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
