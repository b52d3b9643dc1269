import { Button } from 'vant'
import { defineComponent, ref } from 'vue'
import { suppose, TextField, useChoices } from '#blocks/form'
import { Sheet } from '#blocks/page'
import { alert } from '#platform'
import { app, type app_sy } from '#requests'
import './immunisation.css'

const noMaker = { factory_name: '', batch_no: '' }

interface VaccineRecord extends Record<keyof typeof noMaker, string> {
  immune_name: string
  supposed: Partial<typeof noMaker>
  /** What has told them: a package by its code, or a name from the lists. */
  vaccine_from: string
}

/** Names a record's vaccine. A package tells also its maker and batch, and a name from the lists its maker. */
export function useVaccine(record: VaccineRecord) {
  function takeFrom({ SN = '', GoodName = '', EnterName = '', BatchNo = '' }: Partial<app_sy.StockItem> = {}): void {
    Object.assign(record, { vaccine_from: SN, immune_name: GoodName })
    suppose(record, { factory_name: EnterName, batch_no: BatchNo })
  }
  return {
    record,
    isFrom: ({ SN }: app_sy.StockItem): boolean => record.vaccine_from === SN,
    /** Without a package, the vaccine is open again. */
    takeFrom,
    /** Its package says more of a vaccine than anybody has typed. */
    scan(item: app_sy.StockItem): void {
      Object.assign(record, noMaker, { supposed: { ...record.supposed, ...noMaker } })
      takeFrom(item)
    },
    pick(entry: { text: string; factory: string }): void {
      const { factory: factory_name, text } = entry
      suppose(record, { factory_name, ...(text !== record.immune_name && { batch_no: '' }) })
      Object.assign(record, { vaccine_from: text, immune_name: text })
    },
    /** What was told with the former name isn't true of this one. */
    type(immune_name: string): void {
      Object.assign(record, { vaccine_from: '', immune_name })
      suppose(record, noMaker)
    },
  }
}

const useNames = (need_type: string) =>
  useChoices(async ask => {
    const names = await ask(app.GetHotSelectNames, [need_type, 'immune'], { offline: () => alert('网络无连接！') })
    return names?.map(({ name, factory }) => ({ value: name, text: name, factory: factory ?? '' }))
  })

/** The name of a vaccine: typed, or picked with its maker from those used before. */
export const VaccineField = defineComponent(
  (props: { vaccine: ReturnType<typeof useVaccine>; disabled: boolean }) => {
    const lists = { 我的记录: useNames('0'), 系统记录: useNames('1') }
    const open = ref(false)

    function pick(entry: (typeof lists)['我的记录']['entries'][number]): void {
      props.vaccine.pick(entry)
      open.value = false
    }

    return () => (
      <>
        <TextField
          modelValue={props.vaccine.record.immune_name}
          onUpdate:modelValue={props.vaccine.type}
          label="疫苗名称："
          placeholder="疫苗名称"
          disabled={props.disabled}
          required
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
  { props: ['vaccine', 'disabled'] },
)
