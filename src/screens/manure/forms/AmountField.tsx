import { DecimalField } from '#blocks/form'

/** Tonnes, cubic metres or mu. Limits come with more than two places, and an amount must be able to reach them. */
export const AmountField: typeof DecimalField = (given, { slots }) => (
  <DecimalField {...given} places={4} v-slots={slots} />
)
AmountField.inheritAttrs = false
