import { Button } from 'vant'
import { defineComponent, type SetupContext } from 'vue'
import { isForm, Page } from '#blocks/page'
import { isThere, type LoadedRecord, Missing } from '#blocks/record'
import { useView } from '#platform'
import { type FieldRules, useRequiredFields } from './fields/required'
import { type RecordForm, useSubmission } from './submission'

interface FormPageProps<Reply, Prepared> {
  title?: string
  form: RecordForm<Reply, Prepared>
  rules?: FieldRules
  /** The stored record that the form changes or decides on. Nothing can be filled or sent before it is there. */
  from?: LoadedRecord<unknown>
  /** What the button says. */
  button?: string
  /** Sending turns something down, and the button is red. */
  refuses?: boolean
}

/** A page that fills a record and sends it: its fields, and below them the one button that matters. */
export const FormPage = defineComponent(
  <Reply, Prepared>(props: FormPageProps<Reply, Prepared>, { slots }: SetupContext) => {
    isForm(useView(), props.title)
    const { submit, busy, act } = useSubmission(props.form, useRequiredFields(props.rules))
    return () => {
      const { from } = props
      if (from && !isThere(from.record)) {
        return (
          <Page title={props.title}>
            <Missing from={from} />
          </Page>
        )
      }
      return (
        <Page
          title={props.title}
          v-slots={{
            right: slots.right,
            default: slots.default,
            footer: () =>
              slots.footer?.({ submit, busy: busy.value, act }) ?? (
                <Button type={props.refuses ? 'danger' : 'primary'} disabled={busy.value} onClick={submit}>
                  {props.button ?? '提交'}
                </Button>
              ),
          }}
        />
      )
    }
  },
  { props: ['title', 'form', 'rules', 'from', 'button', 'refuses'] },
)
