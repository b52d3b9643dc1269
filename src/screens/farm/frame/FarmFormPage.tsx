import { CellGroup } from 'vant'
import { defineComponent, type SetupContext } from 'vue'
import { blankOrZero, type FieldRules, FormPage, ShownField } from '#blocks/form'
import { HelpButton } from '#blocks/page'
import { pointOf, usePosition } from '#blocks/phone'
import { PhotoBlocks, type PhotoSet } from '#blocks/photos'
import { getState } from '#requests'
import { settings } from '#settings'
import { AnimalKindPrompt } from './AnimalKindPrompt'
import { type FarmForm, useFarmForm } from './useFarmForm'

interface FarmFormPageProps<Reply> {
  title: string
  form: FarmForm<Reply>
  /** Name of the form's article among the help articles. */
  help?: string
  /** A zero counts as nothing in a required field, unless these say otherwise. */
  rules?: FieldRules
}

/** The page of every record that a farm keeps: whose it is, the form's own fields, and its pictures if it has any. */
export const FarmFormPage = defineComponent(
  <Reply,>(props: FarmFormPageProps<Reply>, { slots }: SetupContext) => {
    const { farm_name, doc_sn } = getState()
    const { record, needsKindFor } = props.form
    const rules = { isEmpty: blankOrZero, ...props.rules }
    const form = useFarmForm(props.form, rules)

    const right = () =>
      props.help && <HelpButton title={`${props.title}操作说明`} article={settings.helpArticles + props.help} />

    return () => (
      <>
        <FormPage title={props.title} form={form} rules={rules} v-slots={{ right }}>
          <CellGroup inset>
            <ShownField label="养殖场" value={farm_name} />
            <ShownField label="编号" value={doc_sn} />
          </CellGroup>
          {slots.default?.()}
          {record.photos && <LocatedPhotos set={record.photos} />}
        </FormPage>
        {needsKindFor && <AnimalKindPrompt purpose={needsKindFor} />}
      </>
    )
  },
  { props: ['title', 'form', 'help', 'rules'] },
)

/** Only pictures carry a place, so a form without them never asks for the position. */
const LocatedPhotos = defineComponent(
  (props: { set: PhotoSet }) => {
    const position = usePosition()
    return () => <PhotoBlocks set={props.set} point={() => pointOf(position)} />
  },
  { props: ['set'] },
)
