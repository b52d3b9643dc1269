import { Button } from 'vant'
import { earTagKind, shortList } from '#blocks/earTags'
import { TapField, TextField } from '#blocks/form'
import { alert, useView } from '#platform'
import { switchOf } from '#requests'
import { type Declaring, kindOf } from './declaring'
import { editEarTags, pickEarTags } from './pickers'

/** Opens a screen for ear tags, which goes by the kind of animal. */
function withKind(record: Declaring, open: () => unknown): unknown {
  if (!kindOf(record)) return alert('请先选择动物种类')
  earTagKind.set(kindOf(record))
  return open()
}

/** Ear tags as the editor writes them. */
export function TypedEarTags({ record }: { record: Declaring }) {
  const view = useView()
  const edit = (): unknown =>
    withKind(record, () =>
      editEarTags(view, { ernos_list: record.erbiaonos_start }, tags => (record.erbiaonos_start = tags)),
    )
  const button = () => (
    <Button size="small" type="primary" plain onClick={edit}>
      耳标编辑器
    </Button>
  )
  return (
    <TextField
      label="耳标号："
      placeholder="耳标号"
      modelValue={record.erbiaonos_start.replaceAll(';', '\n')}
      readonly
      v-slots={{ button }}
    />
  )
}

/** Ear tags picked from the farm's store. */
function StoredEarTags({ record }: { record: Declaring }) {
  const view = useView()
  function pick(): unknown {
    const asked = { tbname: 'shenbao_info', tbguid: record.shenbao_guid, chosed_err: record.ernos.join(',') }
    return withKind(record, () => pickEarTags(view, asked, tags => (record.ernos = tags)))
  }
  return <TapField label="选择耳标：" placeholder="点击选择耳标" modelValue={shortList(record.ernos)} onTap={pick} />
}

/** Some areas keep a store of ear tags, from which farms pick; in the others they type. */
export const EarTagFields = ({ record }: { record: Declaring }) =>
  switchOf('EB_SELECT') === 1 ? <StoredEarTags record={record} /> : <TypedEarTags record={record} />
