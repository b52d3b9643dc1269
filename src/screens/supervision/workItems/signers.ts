import { computed, reactive, toRef } from 'vue'
import { type Check, noSignature, type Signature, useChoices, useSuggestion } from '#blocks/form'
import { alertFailed, app, getState, lookup, switchOf, useNeed } from '#requests'
import { BOXES, PARTS } from './draftTables'
import { isOpen, type TaskTableInfo } from './workItem'
import type { DraftRow } from './workItemDraft'

export type Signatures = Record<(typeof BOXES)[number], Signature>

const unsigned = (): Signatures => ({ cp_sign: noSignature(), check_sign1: noSignature(), check_sign2: noSignature() })

/** The entry with which the server's list of co-inspectors begins. */
const NOBODY = '无'

/** The inspector and whoever came along, or their numbers. */
export const pairOf = (joined?: string | null): [first: string, second: string] => {
  const [first = '', second = ''] = (joined ?? '').split(',').map(name => name.trim())
  return [first, second]
}

/** Whether the user was one of those who made a check. */
export const hasChecked = (check_usernames?: string | null): boolean => {
  const { username } = getState()
  return !!username && pairOf(check_usernames).includes(username)
}

export type Signers = ReturnType<typeof useSigners>

/** Who signs a check: the counterpart, the user, and the co-inspector whom the user chooses or the check names. */
export function useSigners(work: TaskTableInfo, { responsor, check_usernames }: app.CheckHeader) {
  const signatures = reactive(unsigned())
  const picked = reactive<{ id?: string }>({})
  const inspector = getState().username ?? ''
  const [first, second] = pairOf(check_usernames)
  // Whoever came along may change the check too, and then it's the other one who came along.
  const preset = second && second === inspector ? first : second
  const mayGoAlone = switchOf('SGCHECK')

  const colleagues = useChoices(async ask => {
    const users = await ask(app.getuserlist, [work.task_guid], { ...lookup, failed: alertFailed })
    return users?.map(({ userid, username }) => ({ value: String(userid ?? ''), text: username }))
  })

  useSuggestion(colleagues, toRef(picked, 'id'), () => {
    const { entries } = colleagues
    // Somebody whom a stored check names gives his place to nobody unasked.
    return entries.find(({ text }) => text === preset) ?? (preset && !isOpen(work) ? undefined : entries[0])
  })
  const chosen = computed(() => colleagues.entries.find(({ value }) => value === picked.id))
  const withuserid = (): string => chosen.value?.value ?? ''
  /** Empty when nobody came along. */
  const coInspector = (): string => (chosen.value?.text === NOBODY ? '' : (chosen.value?.text ?? ''))
  /** Whether the list lacks whom a check or a draft names, or hasn't come. An empty one says that nobody can come along. */
  const isLacking = (named?: string): boolean => !!named && !chosen.value && !colleagues.none
  const isAlone = (): boolean => !coInspector() && !isLacking(picked.id)
  const names = { counterpart: responsor ?? '', inspector }

  const checks: Check[] = [
    [
      () => isLacking(preset || picked.id) || (mayGoAlone === 0 && ['', '0'].includes(withuserid())),
      '请选择同行人员！',
    ],
    [() => !signatures.cp_sign.image, `请${names.counterpart}签名！`],
    [() => !signatures.check_sign1.image, `请${names.inspector}签名！`],
    [() => coInspector() && !signatures.check_sign2.image, () => `请${coInspector()}签名！`],
  ]

  // The record would go out without whoever came along.
  useNeed(colleagues)

  return {
    signatures,
    /** What has been entered here. */
    entries: {
      signatures,
      /** Who came along, also if the form has proposed him: he may not be the first another time. */
      get companion(): string {
        return withuserid() || picked.id || ''
      },
      set companion(id) {
        picked.id = id || undefined
      },
    },
    colleagues,
    names,
    coInspector,
    withuserid,
    isRequired: mayGoAlone !== 1,
    /** The last ones before a check is sent. */
    checks,

    /** Nobody inherits another one's signature. */
    choose(id: string): void {
      if (id === withuserid()) return
      picked.id = id
      signatures.check_sign2 = noSignature()
    },

    /** As a record holds them. */
    fields: () => ({
      withuserid: withuserid(),
      ...fieldsOf({ ...signatures, ...(isAlone() && { check_sign2: noSignature() }) }),
    }),

    clear(): void {
      picked.id = undefined
      Object.assign(signatures, unsigned())
    },
  }
}

const fieldsOf = (signatures: Signatures): app.CheckSignatures =>
  Object.fromEntries(
    BOXES.flatMap(box => PARTS.map(([ending, part]) => [box + ending, signatures[box][part]])),
  ) as app.CheckSignatures

/** The signatures in the row of a draft. */
export function signaturesIn(row: DraftRow): Signatures {
  const signatures = unsigned()
  for (const box of BOXES) for (const [ending, part] of PARTS) signatures[box][part] = row[box + ending] ?? ''
  return signatures
}
