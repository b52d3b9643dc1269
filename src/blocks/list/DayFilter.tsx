import { CellGroup } from 'vant'
import type { FunctionalComponent } from 'vue'
import { DateField } from '#blocks/form'

interface DayFilterProps {
  /** Empty for all days. */
  modelValue?: string
  'onUpdate:modelValue'?: (day: string) => void
}

/** The card at the head of a list of past records with the one day to which it is narrowed. */
export const DayFilter: FunctionalComponent<DayFilterProps> = day => (
  <CellGroup inset>
    <DateField {...day} label="日期" placeholder="全部" clearable latest={() => new Date()} />
  </CellGroup>
)
DayFilter.inheritAttrs = false
