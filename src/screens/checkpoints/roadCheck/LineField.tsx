import { CountField, DateTimeField, DecimalField, TextField } from '#blocks/form'
import type { Line } from './fields'
import type { Texts } from './record'

export function LineField({ line, check, locked }: { line: Line; check: Texts; locked: boolean }) {
  const { name, label, kind, required } = line
  const given = { label, required, readonly: locked, placeholder: '请填写' }
  if (kind === 'time') return <DateTimeField v-model={check[name]} {...given} placeholder="请选择" />
  if (kind === 'count') return <CountField v-model={check[name]} {...given} />
  if (kind === 'money') return <DecimalField v-model={check[name]} {...given} />
  // A certificate may count in tonnes, to the kilogram.
  if (kind === 'amount') return <DecimalField v-model={check[name]} {...given} places={3} />
  const type = kind === 'note' ? 'textarea' : 'text'
  return <TextField v-model={check[name]} {...given} type={type} inputmode={kind === 'phone' ? 'tel' : undefined} />
}
