import { DateField } from '#blocks/form'

/** The days between which the records of a stage are looked for. */
export const PeriodFields = ({ period }: { period: { from: string; to: string } }) => (
  <>
    <DateField v-model={period.from} label="开始日期" placeholder="不限" clearable />
    <DateField v-model={period.to} label="结束日期" placeholder="不限" clearable />
  </>
)
