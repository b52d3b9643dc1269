import { Button } from 'vant'
import { defineComponent, type PropType } from 'vue'
import { earTagKind } from '../../blocks/earTags'
import { NoteField, TextField } from '../../blocks/form/fields'
import { alert, useView } from '../../platform'
import { getSettings } from '../../requests/session'
import { type Declaring, kindOf } from './declaring'

/** Ear tags are picked from the farm's store where the area keeps one, and typed with the editor elsewhere. */
export const EarTagFields = defineComponent({
  props: { record: { type: Object as PropType<Declaring>, required: true } },
  setup(props) {
    const view = useView()
    const fromStore = Number(getSettings().EB_SELECT) === 1

    view.functions({
      set_erno: (tags: string[]) => Object.assign(props.record, { ernos: tags }),
      fillErbiao: (text: string) => Object.assign(props.record, { erbiaonos_start: text }),
    })

    async function open(address: string, extras: Record<string, unknown>): Promise<void> {
      if (!kindOf(props.record)) return alert('请先选择动物种类')
      earTagKind.set(kindOf(props.record))
      await view.open(address, { extras, reuse: true })
    }

    const pick = (): Promise<void> =>
      open('pages/chose_erbiao_list', {
        tbname: 'shenbao_info',
        chosed_err: props.record.ernos.join(','),
        tbguid: props.record.shenbao_guid,
        max_num: props.record.num,
        count: props.record.num,
        page: view.id,
      })

    const edit = (): Promise<void> => open('pages/qov/ernos_edit', { ernos_list: props.record.erbiaonos_start })

    return () =>
      fromStore ? (
        <TextField
          label="选择耳标"
          placeholder="点击选择耳标"
          modelValue={shortList(props.record.ernos)}
          readonly
          isLink
          clickable
          onClick={pick}
        />
      ) : (
        <NoteField
          label="耳标号"
          placeholder="耳标号"
          modelValue={props.record.erbiaonos_start}
          readonly
          v-slots={{
            button: () => (
              <Button size="small" type="primary" plain onClick={edit}>
                耳标编辑器
              </Button>
            ),
          }}
        />
      )
  },
})

/** The first tag, and how many there are. */
export const shortList = (tags: string[]): string => (tags.length ? `${tags[0]} 等 ${tags.length} 条` : '')
