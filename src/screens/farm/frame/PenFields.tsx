import { Button, Checkbox } from 'vant'
import { defineComponent, ref } from 'vue'
import { type FieldGiven, SelectField, ShownField, TapField, TextField } from '#blocks/form'
import { Sheet, TextButton } from '#blocks/page'
import { useView } from '#platform'
import { RecordDateField } from './RecordDateField'
import type { PenEntry, Pens } from './usePens'
import './frame.css'

/** With these nearly every record begins: its day, and the pens that it concerns. */
export const DayAndPens = ({ record, pens }: { record: { date: string }; pens: Pens }) => (
  <>
    <RecordDateField v-model={record.date} />
    <PenFields pens={pens} />
  </>
)

const shown = { label: '圈舍号：', placeholder: '请选择', said: '圈舍号', required: true }

/** The choice of pens, with their zones and their stock. A farm without pens is offered to add one. */
export function PenFields({ pens, locked, given }: { pens: Pens; locked?: boolean; given?: FieldGiven }) {
  const view = useView()
  const [chosen, ticked] = [pens.chosen(), pens.ticked()]
  const offer = () => (
    <TextButton class="pen-offer" onClick={() => view.open('pages/lanshe_add_form', { extras: { src: view.id } })}>
      暂时没有圈舍,点击添加
    </TextButton>
  )
  return (
    <>
      {pens.several ? (
        <SeveralPensField pens={pens} given={given} />
      ) : (
        <SelectField
          {...given}
          {...shown}
          disabled={locked}
          choices={pens.choices}
          modelValue={chosen?.value}
          onUpdate:modelValue={pens.choose}
        />
      )}
      {pens.none.value ? (
        <TextField label="圈舍分区：" v-slots={{ input: offer }} />
      ) : (
        <ShownField label="圈舍分区：" value={[...new Set(ticked.map(({ zone }) => zone))].join()} />
      )}
      <ShownField label="存栏(笼)量：" value={chosen && pens.stock()} />
    </>
  )
}

/** Ticks any of the pens, or all of them at once. */
const SeveralPensField = defineComponent(
  (props: { pens: Pens; given?: FieldGiven }) => {
    const open = ref(false)

    async function tap(): Promise<void> {
      const { choices } = props.pens
      open.value = !!(choices.entries.length || (await choices.load?.())?.length)
    }

    return () => {
      const { choices, choose } = props.pens
      const ticked = props.pens.ticked()
      const offered = choices.entries.filter(({ disabled }) => !disabled)
      function tick(isTicked: (pen: PenEntry) => boolean): void {
        const keys = offered.filter(isTicked).map(({ value }) => value)
        choose(keys.join())
      }
      return (
        <TapField {...props.given} {...shown} modelValue={ticked.map(({ text }) => text).join()} onTap={tap}>
          <Sheet v-model:show={open.value}>
            <div class="several-pens">
              <Checkbox
                shape="square"
                modelValue={ticked.length === offered.length}
                onUpdate:modelValue={all => tick(() => all)}
              >
                全部圈舍
              </Checkbox>
              {choices.entries.map(pen => (
                <Checkbox
                  key={pen.value}
                  shape="square"
                  disabled={pen.disabled}
                  modelValue={ticked.includes(pen)}
                  onUpdate:modelValue={now => tick(other => (other === pen ? now : ticked.includes(other)))}
                >
                  {pen.text}
                </Checkbox>
              ))}
            </div>
            <footer class="page-footer">
              <Button type="primary" onClick={() => (open.value = false)}>
                确定
              </Button>
            </footer>
          </Sheet>
        </TapField>
      )
    }
  },
  { props: ['pens', 'given'] },
)
