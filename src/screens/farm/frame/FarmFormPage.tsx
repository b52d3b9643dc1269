import { CellGroup, NoticeBar } from 'vant'
import { defineComponent, type SetupContext } from 'vue'
import { blankOrZero, type FieldRules, FormPage, ShownField } from '#blocks/form'
import { HelpButton, helpArticle } from '#blocks/page'
import { usePosition } from '#blocks/phone'
import { PhotoBlocks, type PhotoSet } from '#blocks/photos'
import type { LoadedRecord } from '#blocks/record'
import { getState } from '#requests'
import { AnimalKindPrompt } from './AnimalKindPrompt'
import { type FarmForm, useFarmForm } from './useFarmForm'
import './frame.css'

interface FarmFormPageProps<Reply> {
  title: string
  form: FarmForm<Reply>
  /** Name of the form's article among the help articles. */
  help?: string
  /** A zero counts as nothing in a required field, unless these say otherwise. */
  rules?: FieldRules
  /** The stored record that the form changes. */
  from?: LoadedRecord<unknown>
  /** What the pictures are to show. */
  photoHint?: string
  /** Why nothing can be changed any more but what the slot `open` holds, although the form is still to be sent. */
  locked?: string
}

/** The page of every record that a farm keeps: whose it is, the form's own fields, and its pictures if it has any. */
export const FarmFormPage = defineComponent(
  <Reply,>(props: FarmFormPageProps<Reply>, { slots }: SetupContext) => {
    const { farm_name, doc_sn } = getState()
    const { record, needsKindFor } = props.form
    const rules = { isEmpty: blankOrZero, ...props.rules }
    const form = useFarmForm(props.form, rules)

    const right = () => <HelpButton title={`${props.title}操作说明`} article={helpArticle(props.help)} />

    return () => (
      <>
        <FormPage title={props.title} form={form} rules={rules} from={props.from} v-slots={{ right }}>
          {props.locked && (
            <div class="farm-locked">
              <NoticeBar text={props.locked} wrapable scrollable={false} />
              {slots.open?.()}
            </div>
          )}
          <div class="farm-fields" inert={!!props.locked}>
            <CellGroup inset title="基本信息">
              <ShownField label="养殖场：" value={farm_name} />
              <ShownField label="编号：" value={doc_sn} />
            </CellGroup>
            {slots.default?.()}
            {record.photos && <LocatedPhotos set={record.photos} hint={props.photoHint} />}
          </div>
        </FormPage>
        {needsKindFor && <AnimalKindPrompt purpose={needsKindFor} />}
      </>
    )
  },
  { props: ['title', 'form', 'help', 'rules', 'from', 'photoHint', 'locked'] },
)

/** Only pictures carry a place, so a form without them never asks for the position. */
const LocatedPhotos = defineComponent(
  (props: { set: PhotoSet; hint?: string }) => {
    const position = usePosition()
    return () => (
      <PhotoBlocks set={props.set} point={position.point}>
        {() => props.hint && <p class="photo-note">{props.hint}</p>}
      </PhotoBlocks>
    )
  },
  { props: ['set', 'hint'] },
)
