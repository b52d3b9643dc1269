import { Icon } from 'vant'
import { defineComponent, ref } from 'vue'
import { DateField, type FieldGiven, NoteField, TextField, useChoices } from '#blocks/form'
import { TextButton } from '#blocks/page'
import { chooseOne } from '#platform'
import { app, unnoticed } from '#requests'
import type { cp_form, Text } from './record'
import { card, text } from './rows'
import type { Part } from './variant'

const figure = (name: Text, title: string, otherwise?: FieldGiven): Part =>
  text(name, title, { type: 'number', ...otherwise })()

export const shedArea = figure('shedarea', '栏舍面积')
export const shedAreaWithUnit: Part = ({ record }) => (
  <TextField
    v-model={record.shedarea}
    label="栏舍面积："
    placeholder="栏舍面积"
    type="number"
    v-slots={{ button: () => 'm²' }}
  />
)
export const breed = text('breed', '品种')()
export const yearlyStock = [
  figure('shedin', '年存栏(笼)'),
  figure('shedout', '年出栏(笼)'),
  figure('nengfan', '其中能繁母猪年存栏'),
]

const TECHNIQUES = 70

/** Typed, or chosen where the list has come. */
const Technique = defineComponent(
  ({ record }: { record: cp_form }) => {
    const techniques = useChoices(ask => ask(app.GetChoise, [TECHNIQUES], unnoticed))

    async function choose(): Promise<void> {
      const chosen = await chooseOne(techniques.entries, ({ text }) => text, '主要清粪工艺')
      record.poo_clear_skill = chosen?.text ?? record.poo_clear_skill
    }

    const button = () => techniques.entries.length > 0 && <TextButton onClick={choose}>选择</TextButton>

    return () => (
      <TextField
        v-model={record.poo_clear_skill}
        label="主要清粪工艺："
        placeholder="主要清粪工艺"
        v-slots={{ button }}
      />
    )
  },
  { props: ['record'] },
)

/** Such a label stands above its field. */
const LONG = { labelAlign: 'top' } as const

/** How large facilities are is often said as a range. */
const asSize = (typed: string): string =>
  typed
    .normalize('NFKC')
    .replaceAll('。', '.')
    .replace(/[^\d.-]/g, '')

const size = (name: Text, title: string, otherwise?: FieldGiven): Part =>
  figure(name, title, { formatter: asSize, ...otherwise })

const FOUNDING = new Date(1949, 9, 1)

const facilities = card(
  '设施信息',
  ({ record }) => <Technique record={record} />,
  ({ record }) => (
    <DateField
      v-model={record.build_date}
      label="建厂时间"
      placeholder="选择日期 ..."
      clearable
      earliest={FOUNDING}
      latest={() => new Date()}
    />
  ),
  size('cp_area', '占地面积/m²', { label: '占地面积：/m²' }),
  size('poo_daily', '日产粪污（干）/m³', { label: '日产粪污（干）：/m³' }),
  size('pee_daily', '日产粪污（湿）/m³', { label: '日产粪污（湿）：/m³' }),
  size('poo_temp_stock', '粪污暂存池容积（m³）', LONG),
  text('credit_code', '统一社会信用代码', LONG)(),
  text('immune_code', '动物防疫条件合格证号', LONG)(),
  text('product_code', '种畜禽生产经营许可证号', LONG)(),
  ({ record }) => <NoteField v-model={record.cp_desc} label="备注：" />,
)

const Details = defineComponent((_props, { slots }) => {
  const open = ref(false)
  return () => (
    <>
      <button type="button" class="filing-more" aria-expanded={open.value} onClick={() => (open.value = !open.value)}>
        {open.value ? '点击折叠详细选项' : '点击展开详细选项'}
        <Icon name={open.value ? 'arrow-up' : 'arrow-down'} aria-hidden="true" />
      </button>
      <div v-show={open.value}>{slots.default?.()}</div>
    </>
  )
})

/** What nobody has to fill in, folded away: these rows about the animals, and then the facilities. */
export const details =
  (...animals: Part[]): Part =>
  filing => <Details>{[card('', ...animals)(filing), facilities(filing)]}</Details>
