import { Button, Icon } from 'vant'
import { defineComponent, type FunctionalComponent, ref } from 'vue'
import { TextField, useChoices } from '#blocks/form'
import { Sheet } from '#blocks/page'
import { alert } from '#platform'
import { app } from '#requests'
import './immunisation.css'

interface VaccineFieldProps {
  record: { immune_name: string; factory_name: string; batch_no: string }
  disabled: boolean
  onScan: () => void
}

export const ScanButton: FunctionalComponent<{ disabled?: boolean; onClick: () => unknown }> = given => (
  <Button plain type="primary" {...given}>
    <Icon name="scan" aria-hidden="true" /> 扫追溯码
  </Button>
)

ScanButton.inheritAttrs = false

const useNames = (need_type: string) =>
  useChoices(async ask => {
    const names = await ask(app.GetHotSelectNames, [need_type, 'immune'], { offline: () => alert('网络无连接！') })
    return names?.map(({ name, factory }) => ({ value: name, text: name, factory: factory ?? '' }))
  })

/** The name of a vaccine: typed, scanned from its package, or picked with its maker from those used before. */
export const VaccineField = defineComponent(
  (props: VaccineFieldProps) => {
    const lists = { 我的记录: useNames('0'), 系统记录: useNames('1') }
    const open = ref(false)

    function take(immune_name: string, factory_name: string): void {
      if (immune_name !== props.record.immune_name) props.record.batch_no = ''
      Object.assign(props.record, { immune_name, factory_name })
      open.value = false
    }

    return () => (
      <>
        <TextField
          v-model={props.record.immune_name}
          label="疫苗名称："
          placeholder="疫苗名称"
          disabled={props.disabled}
          required
        />
        <div class="field-actions">
          <ScanButton disabled={props.disabled} onClick={() => props.onScan()} />
          <Button plain type="primary" disabled={props.disabled} onClick={() => (open.value = true)}>
            常用疫苗
          </Button>
        </div>
        <Sheet v-model:show={open.value}>
          <div class="vaccine-names">
            {Object.entries(lists).map(([title, { entries }]) => (
              <section aria-label={title}>
                <h2>{title}</h2>
                {entries.map(({ text, factory }) => (
                  <Button onClick={() => take(text, factory)}>{text}</Button>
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
  { props: ['record', 'disabled', 'onScan'] },
)
