import { onUnmounted } from 'vue'
import { RecordPage, useRecord } from '#blocks/record'
import { defineScreen } from '#platform'
import { alertOnSite, app_qov, LOGGED_OUT_SHORT, loadOrClose, lookup } from '#requests'
import { CheckSheet, type Opened } from './CheckSheet'
import { TITLE } from './fields'
import { getDetail } from './getDetail'

/** The check of one transport on the road: a new one, one that was put aside, or a stored one to be changed. */
export default defineScreen<Opened>(view => {
  const { fzzw_guid, title = TITLE, tuichu } = view.extras

  const start = useRecord(async ask => {
    const policy = loadOrClose(view, { ...lookup, failed: alertOnSite, relogin: LOGGED_OUT_SHORT })
    // The reasons aren't offered anywhere; they tell that the login still holds before anything is typed.
    const situations =
      (await ask(app_qov.GetBufangxingReason, [], policy)) && (await ask(app_qov.GetZDDWYQQK, [], policy))
    if (!situations || !fzzw_guid) return situations && { situations }
    const stored = await getDetail(ask, view, fzzw_guid)
    return stored && { situations, stored }
  })

  // With one checkpoint there was nothing to choose, and the way back leads past the chooser.
  if (tuichu === '2') onUnmounted(() => (view.opener?.parent ?? view.opener)?.close())

  return () =>
    start.record ? (
      <CheckSheet opened={{ ...view.extras, title }} {...start.record} />
    ) : (
      <RecordPage title={title} from={start} />
    )
})
