import { Button } from 'vant'
import { earTagKind, shortList } from '#blocks/earTags'
import { TapField, TextField } from '#blocks/form'
import { alert, useView } from '#platform'
import { switchOf } from '#requests'
import { type Declaring, kindOf } from './declaring'
import { singly, written } from './earTags/runs'
import { editEarTags, pickEarTags } from './pickers'

type EarTags = Pick<Declaring, 'erbiaonos_start' | 'ernos'>

/** Whichever there are, for a stored declaration may come from a form of the other kind. */
const allOf = ({ erbiaonos_start, ernos }: EarTags): string => [erbiaonos_start, ...ernos].filter(Boolean).join(';')

/** A new choice takes the place of all there were. Who confirms the same ear tags has chosen nothing. */
function take(record: Declaring, chosen: Partial<EarTags>): void {
  const next = { erbiaonos_start: '', ernos: [], ...chosen }
  if (written(allOf(next)) !== written(allOf(record))) Object.assign(record, next)
}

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
      editEarTags(view, { ernos_list: allOf(record) }, erbiaonos_start => take(record, { erbiaonos_start })),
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
      modelValue={(record.ernos.length ? written(allOf(record)) : record.erbiaonos_start).replaceAll(';', '\n')}
      readonly
      v-slots={{ button }}
    />
  )
}

/** Ear tags picked from the farm's store. */
function StoredEarTags({ record }: { record: Declaring }) {
  const view = useView()
  const tags = record.erbiaonos_start ? singly(allOf(record)) : record.ernos
  function pick(): unknown {
    const asked = { tbname: 'shenbao_info', tbguid: record.shenbao_guid, chosed_err: tags.join(',') }
    return withKind(record, () => pickEarTags(view, asked, ernos => take(record, { ernos })))
  }
  return <TapField label="选择耳标：" placeholder="点击选择耳标" modelValue={shortList(tags)} onTap={pick} />
}

/** Some areas keep a store of ear tags, from which farms pick; in the others they type. */
export const EarTagFields = ({ record }: { record: Declaring }) =>
  switchOf('EB_SELECT') === 1 ? <StoredEarTags record={record} /> : <TypedEarTags record={record} />
