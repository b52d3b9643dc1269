import type { FunctionalComponent } from 'vue'
import { type Choices, choicesOf, PickField } from '#blocks/form'
import { Chips } from './Chips'
import { Choice } from './Choice'

/** A month of a year, or the whole year where it is 0. */
export interface Month {
  year: number
  month: number
}

export const monthText = ({ year, month }: Month): string => `（统计时间：${year}年${month ? `${month}月` : ''}）`

/** No figures are older. */
const FIRST_YEAR = 2017

const months = Array.from({ length: 13 }, (_, month) => ({ value: String(month), text: month ? `${month}月` : '全年' }))

function years(): Choices {
  const now = new Date().getFullYear()
  return choicesOf(...Array.from({ length: now - FIRST_YEAR + 1 }, (_, ago) => String(now - ago)))
}

export const MonthChoice: FunctionalComponent<{ month: Month; onChange: (month: Month) => void }> = (
  { month: { year, month }, onChange },
  { slots },
) => (
  <Choice class="choice-months">
    <PickField
      label="年份"
      border={false}
      choices={years()}
      modelValue={String(year)}
      onUpdate:modelValue={text => onChange({ year: Number(text), month })}
    />
    <Chips
      label="月份"
      entries={months}
      columns={7}
      chosen={String(month)}
      onChoose={value => onChange({ year, month: Number(value) })}
    />
    {slots.default?.()}
  </Choice>
)
MonthChoice.props = ['month', 'onChange']
