import { type DraftStore, useDraft } from '#blocks/form'
import { dropUnused } from '#blocks/photos'
import { alert, call, toast } from '#platform'
import { getState, ownText } from '#requests'
import {
  findOwnPutAside,
  findPutAside,
  keepPutAside,
  newKey,
  type PutAside,
  removePutAside,
  replacePutAside,
} from './putAside'
import { fitTo, type RoadCheck, type Texts, type Wanted } from './record'
import { isWholeNumber } from './rules'

interface Opened {
  fzzw_guid?: string
  keyguid?: string
  data_title?: string
  certificate?: object
}

export interface UnsentCheck {
  clear: () => void
  /** Answers whether the phone has kept it. */
  putAside: () => Promise<boolean>
  isPutAside: () => boolean
  /** What the check said when it was last filled or put aside as a whole. */
  lastKept: () => Texts
  settle: () => void
}

/**
 * Keeps a new check on the phone: as the user's one unsent form, or, once it has been put aside, under its certificate.
 * A check that is taken up again is made now, and signed anew.
 */
export function useUnsentCheck(
  check: RoadCheck,
  wanted: Wanted,
  { fzzw_guid, data_title = 'glfy', certificate, ...opened }: Opened,
): UnsentCheck {
  const { userid = '' } = getState()
  const unsentForm = ownText(`$qov_FZZWTempGLJCFormData_${userid}`)
  const { gljcz_guid, gljcz_name } = check
  let { keyguid } = opened
  let lastKept: Texts
  const settle = (): void => {
    lastKept = { ...check }
  }
  settle()

  const store: DraftStore = {
    get: () => (keyguid ? JSON.stringify(findPutAside(keyguid)?.content) : unsentForm.get()),
    set(draft) {
      if (!keyguid) return unsentForm.set(draft)
      replacePutAside({ keyguid, content: JSON.parse(draft) })
      call('chose_glfy_cache_sub', 'pulldownRefresh')
    },
    clear: () => (keyguid ? removePutAside(keyguid) : unsentForm.clear()),
  }

  const draft = useDraft(fzzw_guid ? undefined : store, check, {
    silently: !!keyguid,
    telling: ({ truck_no, quarantine_no }) => `车牌号：${truck_no || '未填'}\n检疫证号：${quarantine_no || '未填'}\n`,
    without: ['caiyang_date', 'first_sign'],
    restored() {
      fitTo(wanted, check)
      // The unsent form goes on at the checkpoint that has just been chosen.
      if (!keyguid) Object.assign(check, { gljcz_guid, gljcz_name })
      settle()
    },
    // The user has read it, if in the check before this one.
    fresh: () => certificate && store.set(JSON.stringify(content())),
  })

  function content(): PutAside['content'] {
    const { caiyang_date, first_sign, ...kept } = check
    return kept
  }

  async function putAside(): Promise<boolean> {
    if (!isWholeNumber(check)) {
      await alert('请正确填写检疫证号后再暂存!')
      return false
    }
    const number = check.quarantine_no.trim()
    const earlier = findOwnPutAside(number, userid)
    const key = keyguid ?? earlier?.keyguid ?? newKey(number, userid, data_title)
    if (!(await keepPutAside({ keyguid: key, content: content() }))) return false
    settle()
    if (keyguid) return true

    keyguid = key
    // With what was typed meanwhile.
    replacePutAside({ keyguid, content: content() })
    unsentForm.clear()
    void dropUnused((earlier?.content.photos?.taken ?? []).map(({ path }) => path))
    toast(earlier ? '修改暂存成功' : '暂存成功')
    call('pages/index-list-qov', 'countPutAside')
    return true
  }

  return { clear: draft.clear, putAside, isPutAside: () => !!keyguid, lastKept: () => lastKept, settle }
}
