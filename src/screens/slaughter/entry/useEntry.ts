import { onMounted, reactive, ref } from 'vue'
import { minuteOf, thisMinute } from '#blocks/dates'
import { choicesOf } from '#blocks/form'
import { useRecord } from '#blocks/record'
import { alert, type View } from '#platform'
import { alertOnSite, getState, LOGGED_OUT_SHORT, loadOrClose, tzapp, useAsk } from '#requests'
import { keptChoices, optional } from './keptChoices'
import { photoItemsOf } from './photoItems'
import { type Batch, newEntry, textsOf } from './record'
import { numberMode, ownRelation, storedMode } from './roles'

export interface EntryOpening extends Batch {
  /** The stored entry that is changed. */
  instore_id?: string
  title?: string
  data_title?: string
}

/** A new or a stored entry, with all that the server has to say before it can be filled and sent. */
export function useEntry(view: View<EntryOpening, object>) {
  const { instore_id } = view.extras
  const ask = useAsk()
  const mayScan = tzapp.switchOf('CONFIG_JCDWJYZSM') === 1
  const record = reactive(newEntry(view.extras))
  const photos = photoItemsOf(record)
  const mode = ref(numberMode(tzapp.switchOf('CONFIG_JCFZZW'), ownRelation(), mayScan))
  const time = ref(thisMinute())
  /** Without the photo items nobody knows which photos are required. */
  const photoItems = ref<'awaited' | 'there' | 'missing'>('awaited')
  const [pens, methods, states] = [keptChoices('lanweiInfo'), keptChoices('WhhMethod'), keptChoices('lcqkList')]
  const owners = mode.value === 'choice' && !instore_id ? choicesOf() : keptChoices('ownerMethod')

  const loading = loadOrClose(view, { relogin: LOGGED_OUT_SHORT, offline: () => alert('网络无连接，无法操作！') })
  const stored = instore_id
    ? useRecord(
        ask => ask(tzapp.GetModel, [instore_id], loading),
        entry => {
          Object.assign(record, textsOf(entry))
          time.value = minuteOf(entry._input_time_f)
          photos.show(entry._photo_config_list ?? [], entry._photo_list ?? [])
          mode.value = storedMode(entry, mayScan)
          photoItems.value = 'there'
        },
      )
    : undefined

  async function loadPhotoItems(): Promise<void> {
    const items = await ask(
      tzapp.GetTZPhotosConfig,
      ['jinchang', getState().tuzai_plant_mode],
      loadOrClose(view, {
        relogin: LOGGED_OUT_SHORT,
        failed: alertOnSite,
        offline: () => alertOnSite('网络无连接，无法操作！'),
      }),
    )
    if (items) photos.show(items)
    photoItems.value = items ? 'there' : 'missing'
  }

  onMounted(async () => {
    if (stored) return
    time.value = (await ask(tzapp.GetServerNowTime, [], { ...optional, lost: () => false })) || time.value
  })
  onMounted(() => instore_id || loadPhotoItems())

  return { record, photos, mode, time, photoItems, stored, pens, methods, states, owners }
}
