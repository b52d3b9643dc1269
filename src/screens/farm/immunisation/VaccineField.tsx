import { Button } from 'vant'
import { defineComponent, ref } from 'vue'
import { TextField, useChoices } from '#blocks/form'
import { Sheet } from '#blocks/page'
import { alert } from '#platform'
import { app } from '#requests'
import './immunisation.css'

const useNames = (need_type: string) =>
  useChoices(async ask => {
    const names = await ask(app.GetHotSelectNames, [need_type, 'immune'], { offline: () => alert('网络无连接！') })
    return names?.map(({ name, factory }) => ({ value: name, text: name, factory: factory ?? '' }))
  })

/** The name of a vaccine: typed, or picked with its maker from those used before. */
export const VaccineField = defineComponent(
  (props: { record: Record<'immune_name' | 'factory_name', string>; disabled: boolean }) => {
    const lists = { 我的记录: useNames('0'), 系统记录: useNames('1') }
    const open = ref(false)

    function pick({ text, factory }: (typeof lists)['我的记录']['entries'][number]): void {
      Object.assign(props.record, { immune_name: text, factory_name: factory })
      open.value = false
    }

    return () => (
      <>
        <TextField
          v-model={props.record.immune_name}
          label="疫苗名称："
          placeholder="疫苗名称"
          disabled={props.disabled}
          // What can't be changed can't be asked for.
          required={!props.disabled}
        />
        <div class="field-actions">
          <Button plain type="primary" disabled={props.disabled} onClick={() => (open.value = true)}>
            常用疫苗
          </Button>
        </div>
        <Sheet v-model:show={open.value}>
          <div class="vaccine-names">
            {Object.entries(lists).map(([title, { entries }]) => (
              <section aria-label={title}>
                <h2>{title}</h2>
                {entries.map(entry => (
                  <Button onClick={() => pick(entry)}>{entry.text}</Button>
                ))}
              </section>
            ))}
          </div>
          <footer class="page-footer">
            <Button onClick={() => (open.value = false)}>取 消</Button>
          </footer>
        </Sheet>
      </>
    )
  },
  { props: ['record', 'disabled'] },
)
