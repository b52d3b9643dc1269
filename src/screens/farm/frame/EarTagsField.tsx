import { earTagKind, shortList } from '#blocks/earTags'
import { TapField } from '#blocks/form'
import { useView } from '#platform'
import { getState } from '#requests'
import { pickEarTags } from '#subjects/declaration'

interface EarTagsFieldProps {
  record: { ernos: string }
  /** The kind of record, which decides which of the farm's tags are offered. */
  tbname?: string
}

/** The ear tags of the animals that a record concerns, joined by commas. */
export function EarTagsField({ record, tbname = '' }: EarTagsFieldProps) {
  const view = useView()

  function pick(): void {
    earTagKind.set(getState().anm_name ?? '')
    void pickEarTags(view, { tbname, tbguid: '', chosed_err: record.ernos }, tags => (record.ernos = tags.join()))
  }

  return <TapField label="耳标号：" placeholder="请选择" modelValue={shortList(record.ernos.split(','))} onTap={pick} />
}
