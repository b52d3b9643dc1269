import { type DraftStore, useDraft } from '#blocks/form'
import { forget } from '#blocks/photos'
import { alert, call, toast } from '#platform'
import { getState, ownText } from '#requests'
import { addPutAside, findPutAside, removePutAside, replacePutAside } from './putAside'
import { fitTo, type RoadCheck, type Wanted } from './record'
import { isWholeNumber } from './rules'

interface Opened {
  fzzw_guid?: string
  keyguid?: string
  data_title?: string
}

/**
 * Keeps a new check on the phone: as the user's one unsent form, or, once it has been put aside, under its certificate.
 * A check that is taken up again is made now, and signed anew.
 */
export function useUnsentCheck(
  check: RoadCheck,
  wanted: Wanted,
  opened: Opened,
): Record<'clear' | 'putAside', () => unknown> {
  const { userid = '' } = getState()
  const unsentForm = ownText(`$qov_FZZWTempGLJCFormData_${userid}`)
  const { gljcz_guid, gljcz_name } = check
  let { keyguid } = opened

  const store: DraftStore = {
    get: () => (keyguid ? JSON.stringify(findPutAside(keyguid)?.content) : unsentForm.get()),
    set(draft) {
      if (!keyguid) return unsentForm.set(draft)
      replacePutAside({ keyguid, content: JSON.parse(draft) })
      call('chose_glfy_cache_sub', 'pulldownRefresh')
    },
    clear: () => (keyguid ? removePutAside(keyguid) : unsentForm.clear()),
  }

  const draft = useDraft(opened.fzzw_guid ? undefined : store, check, {
    silently: !!keyguid,
    without: ['caiyang_date', 'first_sign'],
    restored() {
      fitTo(wanted, check)
      // The unsent form goes on at the checkpoint that has just been chosen.
      if (!keyguid) Object.assign(check, { gljcz_guid, gljcz_name })
    },
  })

  function putAside(): unknown {
    if (!isWholeNumber(check)) return alert('请正确填写检疫证号后再暂存!')
    const { caiyang_date, first_sign, ...content } = check
    if (keyguid) return replacePutAside({ keyguid, content })

    store.clear()
    keyguid = [check.quarantine_no.trim(), userid, opened.data_title].join('_')
    const earlier = findPutAside(keyguid)
    if (earlier) replacePutAside({ keyguid, content })
    else addPutAside({ keyguid, content })
    void forget(earlier?.content.photos?.taken ?? [])
    toast(earlier ? '修改暂存成功' : '暂存成功')
    return call('pages/index-list-qov', 'get_count_badge')
  }

  return { ...draft, putAside }
}
