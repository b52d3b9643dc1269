import { defineComponent, ref, type SetupContext, type SlotsType, type VNodeChild } from 'vue'
import { Label } from '#blocks/list'
import { TextButton } from '#blocks/page'
import { PhotoPreview, type Shown } from '#blocks/photos'
import { type LoadedRecord, RecordPage, RecordPart } from '#blocks/record'
import { type Link, tapOf, useView } from '#platform'
import { type app, serverFile } from '#requests'
import { CounterpartHeader } from '../CounterpartHeader'
import { Licences } from '../licences/Licences'
import { type RecordLink, RecordLinks } from './links'

export interface ForTask {
  /** The task from which the user comes. */
  task_guid?: string
}

interface CounterpartPageProps {
  title: string
  from: LoadedRecord<app.Counterpart>
  /** To the form that changes the filing, for those who may. */
  edit?: false | ((record: app.Counterpart) => Link)
  links: (record: app.Counterpart) => RecordLink[]
  /** Those that stand above the licences. */
  first?: (record: app.Counterpart) => RecordLink[]
}

type Part = (record: app.Counterpart) => VNodeChild

/** `labels` stand in the header. */
type Parts = SlotsType<{ default?: Part; labels?: Part }>

/** What all screens have that show one counterpart: its header, its fields, its licences, and the ways to its records. */
export const CounterpartPage = defineComponent(
  (props: CounterpartPageProps, { slots }: SetupContext<[], Parts>) => {
    const view = useView()
    const { task_guid }: ForTask = view.extras
    const shown = ref<Shown>()

    function right() {
      const { edit, from } = props
      return edit && from.record && <TextButton onClick={tapOf(edit(from.record), view)}>修改</TextButton>
    }

    const doorCode = (address: string) => [
      <button type="button" class="counterpart-code" onClick={() => (shown.value = { images: [address], place: 0 })}>
        <img src={address} alt="二维码" />
      </button>,
      <PhotoPreview v-model:shown={shown.value} />,
    ]

    const content: Part = record => [
      <CounterpartHeader
        of={record}
        v-slots={{
          labels: () => slots.labels?.(record),
          beside: () => record.qrcode_url && doorCode(serverFile(record.qrcode_url)),
        }}
      />,
      <RecordPart>{slots.default?.(record)}</RecordPart>,
      props.first && <RecordLinks links={props.first(record)} />,
      <Licences of={record} from={props.from} task_guid={task_guid} />,
      <RecordLinks links={props.links(record)} />,
    ]

    return () => <RecordPage title={props.title} from={props.from} v-slots={{ right, default: content }} />
  },
  { props: ['title', 'from', 'edit', 'links', 'first'] },
)

/** The label of those that keep animals: whether they may do so where they are. */
export const zoning: Part = ({ sanqu }) => <Label text={sanqu || '未分区'} />
