import { Button } from 'vant'
import type { FunctionalComponent } from 'vue'
import { today } from '#blocks/dates'
import { DateField } from '#blocks/form'
import { Chips } from './Chips'
import { Choice } from './Choice'

export interface Period {
  start: string
  end: string
}

export interface QuickRange {
  text: string
  of: (period: Period) => Period
}

/** Today, then these, then this year so far. */
export const quickRanges = (...between: QuickRange[]): QuickRange[] => [
  { text: '今日', of: () => ({ start: today(), end: today() }) },
  ...between,
  { text: '今年以来', of: () => ({ start: `${today().slice(0, 4)}-01-01`, end: today() }) },
]

interface PeriodChoiceProps {
  period: Period
  /** Set the dates with one tap. */
  ranges?: QuickRange[]
  onChange: (period: Period) => void
  onQuery: () => void
}

/** From when to when figures are counted; its children narrow them further. Nothing is asked until the user says so. */
export const PeriodChoice: FunctionalComponent<PeriodChoiceProps> = (
  { period, ranges = [], onChange, onQuery },
  { slots },
) => {
  const chosen = ranges.find(({ of }) => isSame(of(period), period))
  const choose = (text: string): void => {
    const range = ranges.find(range => range.text === text)
    if (range) onChange(range.of(period))
  }
  /** A day beyond the other one takes it along: nothing ends before it begins. */
  const chooseDay = (end: keyof Period, day: string): void => {
    const chosen: Period = { ...period, [end]: day }
    onChange(chosen.start > chosen.end ? { start: day, end: day } : chosen)
  }
  const day = (label: string, end: keyof Period) => (
    <DateField
      label={label}
      labelAlign="top"
      border={false}
      modelValue={period[end]}
      onUpdate:modelValue={day => chooseDay(end, day)}
    />
  )
  return (
    <Choice>
      <div class="choice-days">
        {day('开始日期', 'start')}
        {day('结束日期', 'end')}
      </div>
      {ranges.length > 0 && (
        <Chips
          label="时间范围"
          entries={ranges.map(({ text }) => ({ value: text, text }))}
          chosen={chosen?.text}
          onChoose={choose}
        />
      )}
      {slots.default?.()}
      <Button type="primary" block onClick={onQuery}>
        查询
      </Button>
    </Choice>
  )
}
PeriodChoice.props = ['period', 'ranges', 'onChange', 'onQuery']

const isSame = (one: Period, other: Period): boolean => one.start === other.start && one.end === other.end
