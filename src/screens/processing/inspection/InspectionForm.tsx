import { CellGroup } from 'vant'
import { computed, defineComponent, reactive, type SetupContext, watch } from 'vue'
import { FormPage, type RecordForm, SignatureField, useDraft } from '#blocks/form'
import { Retry } from '#blocks/page'
import { usePosition } from '#blocks/phone'
import { showBlocks, useBlocks } from '#blocks/photos'
import { alert } from '#platform'
import { alertResult, app, aside, type Envelope, getState, ownText, unlessDone, uploading } from '#requests'
import { CompletionFields } from '../completion/CompletionFields'
import type { StepProps, StepSlots } from '../step'
import { inspectionChecks } from './checks'
import { conforms } from './findings'
import { animalsOf, get_form_data, goOn, ifshouli, keepSent, newInspecting } from './inspecting'
import { Additions, Clinical, Laboratory, Material, TownField } from './parts'
import { ResultFields } from './ResultFields'
import { INSPECTIONS } from './sentDrafts'
import { useLists } from './useLists'
import './inspection.css'

/** An official examines papers and animals on site. Whether the animals pass follows from the answers. */
export const InspectionForm = defineComponent(
  (props: StepProps, { slots }: SetupContext<[], StepSlots>) => {
    const record = reactive(newInspecting(props.record))
    const passes = computed(() => conforms(record))
    /** No draft keeps this: whoever sends the inspection has looked at the farm's records just now. */
    const seen = reactive({ archive: false, immunisations: false })
    const position = usePosition()
    const lists = useLists(record, props.record)
    const { cp_guid, zhonglei_id } = props.record
    const blocks = useBlocks(
      ask => ask(app.GetPhotosConfig2, [cp_guid ?? '', 'cdjianyi', zhonglei_id ?? undefined], aside),
      found => showBlocks(record.photos, found),
      () => record.photos.blocks.length,
      () => ifshouli(record),
    )

    let firstAnswers = {}
    function begin(): void {
      firstAnswers = { ...record.photos.answers }
      void lists.load()
      blocks.resume()
    }
    const place = ownText(`${INSPECTIONS}${getState().userid}/${props.record.shenbao_guid}`, animalsOf(props.record))
    const draft = useDraft(place, record, {
      isOnly: true,
      about: () => `货主：${props.record.huozhu || '待定'} ${props.record.zhonglei ?? ''}`,
      fresh: begin,
      restored() {
        goOn(record)
        begin()
      },
    })

    // Blocks that come back into view ask their questions anew; their pictures stay.
    watch(
      () => ifshouli(record),
      shown => shown && Object.assign(record.photos, { answers: { ...firstAnswers } }),
    )

    const form: RecordForm<Envelope> = {
      draft,
      get checks() {
        return inspectionChecks(record, props.record, seen)
      },
      send: (ask, place) =>
        ask(app.PostInspectShenbaoInfo1025, [get_form_data(record, props.record, place)], {
          ...uploading,
          wait: '正在提交检疫申报…',
          isRefusal: unlessDone,
          refused: alertResult,
        }),
      after() {
        keepSent(record)
        place.note(JSON.stringify(record))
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
        <CompletionFields
          declared={props.record}
          completion={record.completion}
          counted={pass_num => Object.assign(record, { pass_num })}
        />
        <Material record={record} declared={props.record} seen={seen} />
        <Clinical record={record} point={position.point} />
        <Laboratory record={record} />
        <ResultFields record={record} passes={passes.value} />
        {blocks.missing && <Retry onRetry={blocks.load} />}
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
