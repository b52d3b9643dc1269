import { CellGroup } from 'vant'
import { defineComponent, reactive } from 'vue'
import { YES_OR_NO } from '#blocks/answers'
import { ChoiceField, FormPage, type RecordForm, useUnsent } from '#blocks/form'
import { Retry } from '#blocks/page'
import { usePosition } from '#blocks/phone'
import { areTaken, newPhotoSet, PhotoBlocks, picturesOf, showBlocks, useBlocks } from '#blocks/photos'
import { app, aside, type Envelope, uploading } from '#requests'
import { QUESTIONS, Shipment } from './shipment'

/** An official of the destination says on site whether a shipment has arrived as certified. */
export const ArrivalForm = defineComponent(
  (props: { id: string; arrival: app.Arrival }) => {
    const answers = reactive<app.ArrivalAnswers>({ farm_name_fit: 1, arrive_time_fit: 1, anm_fit: 1, is_arrive: 1 })
    const photos = reactive({ ...newPhotoSet(), mustAlone: true })
    const draft = useUnsent(
      { answers, photos },
      { isOnly: true, about: () => `检疫证编号：${props.arrival.zbh ?? ''}` },
    )
    const position = usePosition()
    const blocks = useBlocks(
      ask => ask(app.GetPhotosConfig1, ['', 'arrive_cfm'], aside),
      found => showBlocks(photos, found),
    )
    void blocks.load()

    const get_form_data = (): app.ArrivalConfirmation => ({
      id: props.id,
      ...answers,
      ...picturesOf(photos),
      photo_config: photos.blocks.map(({ id }) => id).join(),
      del_file_ids: '',
    })

    const form: RecordForm<Envelope> = {
      draft,
      checks: [areTaken(() => photos)],
      send: ask => ask(app.PostConfirmArrive, [get_form_data()], uploading),
      done: '表单提交成功',
    }

    return () => (
      <FormPage title="落地监管表单" form={form}>
        <Shipment arrival={props.arrival} />
        <CellGroup inset title="落地确认">
          {QUESTIONS.map(({ field, label }) => (
            <ChoiceField
              key={field}
              label={label}
              class="question"
              choices={YES_OR_NO}
              modelValue={String(answers[field])}
              onUpdate:modelValue={answer => Object.assign(answers, { [field]: Number(answer) })}
            />
          ))}
        </CellGroup>
        {blocks.missing && <Retry onRetry={blocks.load} />}
        <PhotoBlocks set={photos} folder="luodi/" point={position.point} />
      </FormPage>
    )
  },
  { props: ['id', 'arrival'] },
)
