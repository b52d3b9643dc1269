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
import { apart, copyOf, fitTo, newRoadCheck, type RoadCheck, type Texts, type Wanted } from './record'
import { isWholeNumber } from './rules'

/** What becomes of a check that the form of the one before hands over: it goes on, or is put aside, too. */
export type Coming = 'open' | 'aside'

interface Opened {
  fzzw_guid?: string
  keyguid?: string
  data_title?: string
  coming?: Coming
}

type Typed = ReturnType<typeof apart>['next']
export type UnsentCheck = ReturnType<typeof useUnsentCheck>

/**
 * Keeps a new check on the phone: as the user's one unsent form, or, once it has been put aside, under its certificate.
 * A check that is taken up again is made now, and signed anew.
 */
export function useUnsentCheck(
  check: RoadCheck,
  wanted: Wanted,
  { fzzw_guid, data_title = 'glfy', coming, ...opened }: Opened,
) {
  const { userid = '' } = getState()
  const unsentForm = ownText(`$qov_FZZWTempGLJCFormData_${userid}`)
  const { gljcz_guid, gljcz_name } = check
  let { keyguid } = opened

  const anew = newRoadCheck(wanted)
  /** The check before another number was typed over its own. */
  let before = copyOf(check)
  /** Its plate, which is also what it was before another one was typed over it. */
  let plate = check.truck_no
  /** The next lorry's check is kept as the unsent form, until it is clear that there is one. */
  let isApart = false

  /** What stands in the form is this check. */
  function settle(): void {
    before = copyOf(check)
    plate = check.truck_no
    if (isApart) unsentForm.clear()
    isApart = false
  }

  /** Goes before every change of the number. */
  function remember(): void {
    if (check.quarantine_no === before.quarantine_no) before = copyOf(check)
  }

  /** Number and plate were both typed over those of this check: there is another lorry at the checkpoint. */
  const isOverwritten = (): boolean =>
    isWholeNumber(before) &&
    before.quarantine_no.trim() !== check.quarantine_no.trim() &&
    plate !== check.truck_no &&
    !!(plate || keyguid)

  /** This check without what was typed for the certificate that was found, and that. */
  function withoutTyped(found: Partial<Texts>): ReturnType<typeof apart> {
    const number = check.quarantine_no.trim()
    const isCorrected =
      isWholeNumber(check) && ![before.quarantine_no.trim(), found.quarantine_no?.trim()].includes(number)
    const { own, next } = apart(check, isCorrected ? copyOf(check) : before, anew)
    return { own: { ...own, truck_no: own.truck_no === found.truck_no ? plate : own.truck_no }, next }
  }

  const store: DraftStore = {
    get: () => (keyguid ? JSON.stringify(findPutAside(keyguid)?.content) : unsentForm.get()),
    set(draft) {
      if (!keyguid) return unsentForm.set(draft)
      const { own, next } = isOverwritten() ? withoutTyped(check) : { own: JSON.parse(draft), next: undefined }
      replacePutAside({ keyguid, content: contentOf(own) })
      if (!next && isApart) unsentForm.clear()
      isApart = !!next && (isApart || !unsentForm.get())
      if (isApart) unsentForm.set(JSON.stringify(next))
      call('chose_glfy_cache_sub', 'pulldownRefresh')
    },
    clear: () => (keyguid ? removePutAside(keyguid) : unsentForm.clear()),
  }

  const draft = useDraft(fzzw_guid ? undefined : store, check, {
    silently: !!keyguid || !!coming,
    telling: ({ truck_no, quarantine_no }) => `车牌号：${truck_no || '未填'}\n检疫证号：${quarantine_no || '未填'}\n`,
    without: ['caiyang_date', 'first_sign'],
    restored() {
      fitTo(wanted, check)
      // The unsent form goes on at the checkpoint that has just been chosen.
      if (!keyguid) Object.assign(check, { gljcz_guid, gljcz_name })
      settle()
      if (coming === 'aside') void putAside()
      else if (coming) store.set(JSON.stringify(contentOf(check)))
    },
  })

  async function putAside(): Promise<boolean> {
    if (!isWholeNumber(check)) {
      await alert('请正确填写检疫证号后再暂存!')
      return false
    }
    const number = check.quarantine_no.trim()
    const earlier = findOwnPutAside(number, userid)
    const key = keyguid ?? earlier?.keyguid ?? newKey(number, userid, data_title)
    if (!(await keepPutAside({ keyguid: key, content: contentOf(check) }))) return false
    settle()
    if (keyguid) return true

    keyguid = key
    // With what was typed meanwhile.
    replacePutAside({ keyguid, content: contentOf(check) })
    unsentForm.clear()
    void dropUnused((earlier?.content.photos?.taken ?? []).map(({ path }) => path))
    toast(earlier ? '修改暂存成功' : '暂存成功')
    call('pages/index-list-qov', 'countPutAside')
    return true
  }

  /** Leaves the check of the next lorry on the phone, and answers its key if that lorry has waited already. */
  function handOver(found: Partial<Texts>, typed: Typed): string | undefined {
    const number = found.quarantine_no?.trim() ?? ''
    const earlier = findOwnPutAside(number, userid)
    const next = earlier ? { ...earlier.content, ...typed } : { ...typed, ...found, told: found }
    // The unsent form may still be that of a third lorry.
    if (!earlier && !unsentForm.get()) {
      unsentForm.set(JSON.stringify(next))
      return undefined
    }
    const keyguid = earlier?.keyguid ?? newKey(number, userid, data_title)
    const photos = { ...typed.photos, taken: [...(earlier?.content.photos?.taken ?? []), ...typed.photos.taken] }
    void keepPutAside({ keyguid, content: { ...next, photos } })
    return keyguid
  }

  return {
    anew,
    clear: draft.clear,
    handOver,
    /** Answers whether the phone has kept it. */
    putAside,
    isPutAside: () => !!keyguid,
    /** What the check said when it was last filled or put aside as a whole. */
    lastKept: (): Texts => ({ ...before, truck_no: plate }),
    settle,
    remember,
    isOverwritten,
    withoutTyped,
  }
}

const contentOf = ({ caiyang_date, first_sign, ...kept }: RoadCheck): PutAside['content'] => kept
