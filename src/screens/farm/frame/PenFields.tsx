import { defineComponent } from 'vue'
import { type FieldGiven, SelectField, ShownField, TextField } from '#blocks/form'
import { TextButton } from '#blocks/page'
import { useView } from '#platform'
import { SeveralPensField } from './SeveralPensField'
import type { Pens } from './usePens'
import './frame.css'

/** The choice of pens, with their zones and their stock. A farm without pens is offered to add one. */
export const PenFields = defineComponent(
  (props: { pens: Pens; locked?: boolean; given?: FieldGiven }) => {
    const view = useView()
    const add = (): void => void view.open('pages/lanshe_add_form', { extras: { src: view.id } })
    const offer = () => (
      <TextButton class="pen-offer" onClick={add}>
        暂时没有圈舍,点击添加
      </TextButton>
    )

    return () => {
      const { choices, several, none, choose } = props.pens
      const [chosen, ticked] = [props.pens.chosen(), props.pens.ticked()]
      return (
        <>
          {several ? (
            <SeveralPensField pens={props.pens} given={props.given} />
          ) : (
            <SelectField
              {...props.given}
              label="圈舍号："
              placeholder="请选择"
              said="圈舍号"
              required
              disabled={props.locked}
              choices={choices}
              modelValue={chosen?.value}
              onUpdate:modelValue={choose}
            />
          )}
          {none.value ? (
            <TextField label="圈舍分区：" v-slots={{ input: offer }} />
          ) : (
            <ShownField label="圈舍分区：" value={[...new Set(ticked.map(({ zone }) => zone))].join()} />
          )}
          <ShownField label="存栏(笼)量：" value={chosen && props.pens.stock()} />
        </>
      )
    }
  },
  { props: ['pens', 'locked', 'given'] },
)
