import { Button } from 'vant'
import { defineComponent, type PropType, reactive } from 'vue'
import {
  blankOrZero,
  type DraftStore,
  FormPage,
  type RecordForm,
  required,
  type Submitting,
  useDraft,
} from '#blocks/form'
import { TextButton } from '#blocks/page'
import { usePosition } from '#blocks/phone'
import { areTaken } from '#blocks/photos'
import { confirm, files, useView } from '#platform'
import { getState, ownText } from '#requests'
import { isFilled } from '../immunisation/grid'
import { VaccineGrid } from '../immunisation/VaccineGrid'
import { VaccinePhotos } from '../immunisation/vaccinePhotos'
import { fromQueued, newEntry, toQueued } from './entry'
import { HolderFields } from './HolderFields'
import { type Queued, queue } from './queue'

/** One immunisation on its way into the queue: a new one, which has a draft, or one that is `queued` and changed. */
export const EntryForm = defineComponent({
  props: {
    queued: Object as PropType<Queued>,
    /** The draft comes back without a question. */
    resumes: Boolean,
  },
  emits: { end: () => true },
  setup({ queued, resumes }, { emit }) {
    const view = useView()
    const entry = reactive(queued ? fromQueued(queued) : newEntry())
    const atFirst = JSON.stringify(entry)
    const draft = useDraft(queued ? undefined : unqueuedDraft(), entry, {
      silently: resumes,
      about: ({ holder }) => (holder?.contactor ? `养殖户：${holder.contactor}` : ''),
    })
    const position = usePosition()

    /** The queued record needs its pictures until the change is kept. */
    const discard = (path: string): unknown => queued?.pics?.includes(path) || files.remove(path)

    const form: RecordForm<boolean> = {
      draft,
      checks: [required, isFilled(() => entry.anm_type), areTaken(() => entry.photos)],
      confirm: false,
      send: () => queue.put(toQueued(entry, queued?.cache_time)),
      stored: isKept => isKept,
      done: queued ? '修改成功' : '暂存成功',
      after: () => emit('end'),
      stays: true,
    }

    async function empty(): Promise<void> {
      if (!(await confirm(queued ? '确定要放弃修改吗？暂存的记录保持不变。' : '确定要清空表单吗？'))) return
      draft.clear()
      emit('end')
    }

    async function showQueue(): Promise<void> {
      const isChanged = queued && JSON.stringify(entry) !== atFirst
      if (isChanged && !(await confirm('修改尚未保存，打开其他记录或上传后将会丢失。是否继续？'))) return
      await view.open('pages/chose_offlinemylist_main')
    }

    const right = () => <TextButton onClick={showQueue}>查看({queue.records().length})</TextButton>

    const footer = ({ submit, busy }: Submitting) => [
      <Button onClick={empty}>清空表单</Button>,
      <Button type="primary" disabled={busy} onClick={submit}>
        {queued ? '修改' : '暂存'}
      </Button>,
    ]

    return () => (
      <FormPage title="免疫登记(离线)" form={form} rules={{ isEmpty: blankOrZero }} v-slots={{ right, footer }}>
        <HolderFields holder={entry.holder} queued={!!queued} />
        <VaccineGrid grid={entry.anm_type} />
        <VaccinePhotos set={entry.photos} point={position.point} discard={discard} />
      </FormPage>
    )
  },
})

/**
 * The draft of a new record. If the browser ended just after the record was queued, a draft is still there: offered again,
 * it would double the record, or take the pictures with it on a no.
 */
function unqueuedDraft(): DraftStore {
  const draft = ownText(`$fy_offlineform${getState().userid}`)
  const isQueued = (text: string): boolean =>
    queue.records().some(({ pics }) => pics?.some(path => text.includes(path)))
  return {
    ...draft,
    get() {
      if (isQueued(draft.get())) draft.clear()
      return draft.get()
    },
  }
}
