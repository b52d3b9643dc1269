import dayjs from 'dayjs'
import { CellGroup } from 'vant'
import type { FunctionalComponent } from 'vue'
import { DateField } from '#blocks/form'
import './filter.css'

interface PeriodFilterProps {
  /** Changed in place; an empty day leaves that end open. */
  period: { from: string; to: string }
  onChange?: () => unknown
}

const dateOf = (day: string): Date | undefined => (day ? dayjs(day).toDate() : undefined)

/** The card above a table with its first and last day; neither can pass the other. Its children stand below the days. */
export const PeriodFilter: FunctionalComponent<PeriodFilterProps> = ({ period, onChange }, { slots }) => {
  const day = (end: keyof typeof period, placeholder: string, limit: { earliest?: Date; latest?: Date }) => (
    <DateField
      {...limit}
      placeholder={placeholder}
      clearable
      border={false}
      modelValue={period[end]}
      onUpdate:modelValue={chosen => {
        period[end] = chosen
        onChange?.()
      }}
    />
  )
  return (
    <CellGroup inset>
      <div class="filter-line">
        {day('from', '开始日期', { latest: dateOf(period.to) })}
        {day('to', '结束日期', { earliest: dateOf(period.from) })}
      </div>
      {slots.default && <div class="filter-line">{slots.default()}</div>}
    </CellGroup>
  )
}
PeriodFilter.props = ['period', 'onChange']
