import { CellGroup } from 'vant'
import { computed, defineComponent, reactive, type SetupContext, watch, watchEffect } from 'vue'
import { today } from '#blocks/dates'
import { FormPage, noSignature, type RecordForm, SignatureField, useDraft } from '#blocks/form'
import { Retry } from '#blocks/page'
import { usePosition } from '#blocks/phone'
import { alert } from '#platform'
import { alertResult, app, type Envelope, getState, ownText, unlessDone, uploading } from '#requests'
import { animalOf } from '#subjects/declaration'
import { CompletionFields } from '../completion/CompletionFields'
import { declaredCount } from '../completion/completion'
import type { StepProps, StepSlots } from '../step'
import { inspectionChecks } from './checks'
import { conforms } from './findings'
import { get_form_data, ifshouli, newInspecting, takeOver } from './inspecting'
import { Additions, Clinical, Laboratory, Material } from './parts'
import { ResultFields } from './ResultFields'
import { INSPECTIONS } from './sentDrafts'
import { TownField } from './TownField'
import { useLists } from './useLists'
import './inspection.css'

/** An official examines papers and animals on site. Whether the animals pass follows from the answers. */
export const InspectionForm = defineComponent(
  (props: StepProps, { slots }: SetupContext<[], StepSlots>) => {
    const declared = props.record
    const record = reactive(newInspecting(declared))
    const passes = computed(() => conforms(record))
    /** No draft keeps this: whoever sends the inspection has looked at the farm's records just now. */
    const seen = reactive({ archive: false, immunisations: false })
    const position = usePosition()
    const lists = useLists(record, declared)

    let firstAnswers = {}
    function begin(): void {
      firstAnswers = { ...record.photos.answers }
      void lists.load()
    }
    // The animals of another farm, or others of this one, are inspected anew.
    const animals = [declared.cp_guid, animalOf(declared)].join()
    const place = ownText(`${INSPECTIONS}${getState().userid}/${declared.shenbao_guid}`, animals)
    const draft = useDraft(place, record, {
      isOnly: true,
      fresh: begin,
      restored() {
        takeOver(record, declared)
        begin()
      },
    })

    // Blocks that come back into view ask their questions anew; their pictures stay.
    watch(
      () => ifshouli(record),
      shown => shown && Object.assign(record.photos, { answers: { ...firstAnswers } }),
    )

    // The number of those that pass is checked while it is hidden too, and then nobody could put it right.
    watchEffect(() => {
      const all = declaredCount(declared, record.completion)
      const isWrong = record.pass_num && (!Number(record.pass_num) || Number(record.pass_num) > Number(all))
      if (!passes.value && isWrong) record.pass_num = all
    })

    const setPassed = (pass_num: string): unknown => Object.assign(record, { pass_num })

    const form: RecordForm<Envelope> = {
      draft,
      get checks() {
        return inspectionChecks(record, declared, seen)
      },
      send: (ask, place) =>
        ask(app.PostInspectShenbaoInfo1025, [get_form_data(record, declared, place)], {
          ...uploading,
          wait: '正在提交检疫申报…',
          isRefusal: unlessDone,
          refused: alertResult,
        }),
      after() {
        // It stays for an inspection that is withdrawn or sent back, but that one has to be signed again.
        Object.assign(record, { signature: noSignature(), sentOn: today() })
        place.set(JSON.stringify(record))
        void alert('检疫申报提交成功！')
      },
    }

    return () => (
      <FormPage
        title="临栏检疫"
        form={form}
        button={passes.value ? '检疫通过' : '检疫不通过'}
        refuses={!passes.value}
        v-slots={{ right: slots.right }}
      >
        {slots.default?.()}
        {lists.missing && <Retry onRetry={lists.load} />}
        <CompletionFields declared={declared} completion={record.completion} onCount={setPassed} />
        <Material record={record} declared={declared} seen={seen} />
        <Clinical record={record} point={position.point} />
        <Laboratory record={record} />
        <ResultFields record={record} passes={passes.value} />
        <Additions record={record} point={position.point} />
        <CellGroup inset>
          <SignatureField label="协检员签字" class="starred" position={position} v-model={record.signature} />
        </CellGroup>
        <TownField record={record} />
      </FormPage>
    )
  },
  { props: ['record'] },
)
