import { purposeOf, unsentFor } from '#blocks/page'
import { hasScreen } from '#platform'
import { type app, codeOf } from '#requests'

type Kind = Pick<app.WorkItem, 'work_type' | 'check_state'>

const QUALITY = {
  form: 'pages/zhijian_yzc_form',
  preview: 'pages/zhijian_form_preview',
  sent: 'pages/zhijian_form_detail2',
} as const

/** The screens of a work item, by its type. */
const SCREENS = {
  1: { form: 'pages/richang_form', preview: 'pages/chose_tb_preview', sent: 'pages/richang_form_detail2' },
  2: QUALITY,
  3: QUALITY,
  4: { form: 'pages/files_form', preview: undefined, sent: 'pages/files_form' },
  5: { form: 'pages/change_state_form1', preview: 'no preview', sent: 'pages/change_state_detail' },
} as const

const ATTACHMENTS = 4

/** What a work item opens on the page of an instant check, where everybody may fill forms. */
export const instantScreen = (item: Kind) => screenOf(item, 'form')

/** What it opens on the page of a task: who may not operate sees a preview. */
export function plannedScreen(item: Kind, is_oper: unknown) {
  if (codeOf(item.work_type) === ATTACHMENTS) return undefined
  return screenOf(item, (['preview', 'form'] as const)[codeOf(is_oper) ?? -1])
}

function screenOf({ work_type, check_state }: Kind, whenOpen?: 'form' | 'preview') {
  const way = ([whenOpen, 'sent'] as const)[codeOf(check_state) ?? -1]
  const screens = SCREENS[codeOf(work_type) as keyof typeof SCREENS] as (typeof SCREENS)[1 | 2 | 4 | 5] | undefined
  return way && screens?.[way]
}

/** Whether a check was made for an open work item, and sent in vain. */
export function isUnsent({ work_type }: Kind, extras: object): boolean {
  const form = screenOf({ work_type, check_state: 0 }, 'form')
  return !!form && unsentFor(purposeOf({ address: form, extras })).length > 0
}

export type WorkScreen = ReturnType<typeof screenOf>

/** Whether there is nothing behind a work item. */
export const isMissing = (screen: WorkScreen): boolean => !screen || (screen !== 'no preview' && !hasScreen(screen))
