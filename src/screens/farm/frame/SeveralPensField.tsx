import { Button, Checkbox } from 'vant'
import { defineComponent, ref } from 'vue'
import { type FieldGiven, TapField } from '#blocks/form'
import { Sheet } from '#blocks/page'
import type { PenEntry, Pens } from './usePens'

/** Ticks any of the pens, or all of them at once. */
export const SeveralPensField = defineComponent(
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
      const tick = (isTicked: (pen: PenEntry) => boolean): void =>
        choose(
          offered
            .filter(isTicked)
            .map(({ value }) => value)
            .join(),
        )
      return (
        <TapField
          {...props.given}
          label="圈舍号："
          placeholder="请选择"
          said="圈舍号"
          required
          modelValue={ticked.map(({ text }) => text).join()}
          onTap={tap}
        >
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
