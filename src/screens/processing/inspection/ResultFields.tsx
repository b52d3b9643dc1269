import { CellGroup } from 'vant'
import type { FunctionalComponent } from 'vue'
import { YES_OR_NO } from '#blocks/answers'
import { ChoiceField, type Choices, CountField, choicesOf, FoldingGroup, SelectField, TextField } from '#blocks/form'
import type { Handling, Inspecting } from './inspecting'
import { While } from './While'

const ways = (...names: string[]): Choices => ({
  entries: [{ value: '', text: '<不选>' }, ...choicesOf(...names).entries],
})
const USUAL = ways('实验室检测', '隔离', '治疗', '其他')
const DISPOSAL = ways('焚烧', '化制', '掩埋', '发酵', '其他')

const named = (name: string) => ({ label: `${name}：`, placeholder: name })

const HandlingFields: FunctionalComponent<{ handling: Handling }> = ({ handling }) => (
  <CellGroup inset title="检疫不合格处理">
    <CountField {...named('法定检疫对象数量')} v-model={handling.handle_obj_cnt} />
    <CountField {...named('其他数量')} v-model={handling.handle_other_cnt} />
    <SelectField label="一般处理：" choices={USUAL} v-model={handling.handle_way} />
    <SelectField label="无害化处理：" choices={DISPOSAL} v-model={handling.whh_way} />
    <CountField {...named('无害化处理数量')} v-model={handling.whh_cnt} />
    <TextField {...named('检疫处理通知单编号')} type="digit" v-model={handling.inform_bill_no} />
  </CellGroup>
)

/** The result, which nobody chooses, and what it asks for: how many pass, or what happens to those that don't. */
export const ResultFields: FunctionalComponent<{ record: Inspecting; passes: boolean }> = ({ record, passes }) => (
  <FoldingGroup title="检疫结果">
    <CellGroup inset>
      <ChoiceField
        class={['question', { 'inspection-wrong': !passes }]}
        label="是否符合检疫规定："
        disabled
        choices={YES_OR_NO}
        modelValue={passes ? '1' : '0'}
      />
      <CountField v-show={passes} label="检疫合格数量" placeholder="检疫合格数量" required v-model={record.pass_num} />
    </CellGroup>
    <While holds={!passes}>
      <HandlingFields handling={record.handling} />
    </While>
  </FoldingGroup>
)
