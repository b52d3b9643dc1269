import dayjs from 'dayjs'
import { reactive } from 'vue'
import { type Narrowing, type QuickRange, quickRanges } from '#blocks/chart'
import { SelectField, useChoices } from '#blocks/form'
import { alertReason, app_qov, LOGGED_OUT_SHORT, never, type Policy, silently } from '#requests'

const before = (text: string, days: number): QuickRange => ({
  text,
  of: ({ end }) => ({ start: dayjs(end).subtract(days, 'day').format('YYYY-MM-DD'), end }),
})

/** Months count back from whichever day the period ends on. */
export const RANGES = quickRanges(before('1个月', 30), before('3个月', 90), before('6个月', 180), before('12个月', 365))

export const counting: Policy = { relogin: LOGGED_OUT_SHORT, failed: alertReason }

const ALL = { value: '', text: '全部' }

/** One checkpoint or all. When their names don't come, nobody is told, and all of them can still be counted. */
export function useCheckpoint(): Narrowing<{ gljcz_guid: string }> {
  const values = reactive({ gljcz_guid: '' })
  const checkpoints = useChoices(
    async ask =>
      (await ask(app_qov.GetGLFYReportOption, [], { lost: never, offline: silently, failed: silently })) ?? undefined,
  )
  return {
    values,
    fields: () => (
      <SelectField
        label="检查站"
        border={false}
        choices={{ entries: [ALL, ...checkpoints.entries] }}
        v-model={values.gljcz_guid}
      />
    ),
  }
}
