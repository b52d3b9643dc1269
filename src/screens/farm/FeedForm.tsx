import { Button, Cell, CellGroup } from 'vant'
import { reactive, shallowRef, toValue } from 'vue'
import { today } from '#blocks/dates'
import {
  amountIn,
  ChoiceField,
  choicesOf,
  DateField,
  emptying,
  type FieldGiven,
  type OwnCheck,
  required,
} from '#blocks/form'
import { TextButton } from '#blocks/page'
import { photoStrip, picturesByCategory } from '#blocks/photos'
import { alert, defineScreen } from '#platform'
import { app, getNeeds, uploading, useAsk } from '#requests'
import {
  type FarmForm,
  FarmFormPage,
  GoodsFields,
  noGoods,
  PenFields,
  RecordDateField,
  useGoods,
  usePens,
} from './frame'

const [ONE_DAY, PERIOD] = ['单日', '时间段'] as const
const spans = choicesOf(ONE_DAY, PERIOD)
const GOODS = '饲料、添加剂'

/** Which feeds and additives some pens were given, on one day or over a period. */
export default defineScreen<{ data_id?: string | null }>(view => {
  const record = reactive({
    food_guid: view.extras.data_id ?? '',
    colony_guid: '',
    date: today(),
    date_end: '',
    feeds_json: [] as app.FeedLine[],
    photos: photoStrip('照片'),
    /** The line that is being filled in. */
    next: noGoods(),
  })
  const { next } = record
  const pens = usePens(record, { several: true })
  const feed = useGoods('饲料', next, { takesFirst: true })
  const help = useFieldHelp('slform')

  const isListed = (): boolean =>
    record.feeds_json.some(line => (next.buy_id ? line.buy_id === next.buy_id : line.food_name === next.name.trim()))
  const lineChecks: OwnCheck[] = [
    [() => !next.name.trim(), '名称 不允许为空'],
    [isListed, '该饲料、添加剂已录入过，不允许重复！'],
    ...feed.amountChecks,
  ]

  const span = (): string => (record.date_end ? PERIOD : ONE_DAY)
  function changeSpan(to: string): void {
    record.date_end = to === PERIOD ? today() : ''
  }

  function add(): void {
    const problem = toValue(lineChecks.find(([fails]) => fails())?.[1])
    if (problem) return void alert(problem)
    const { name, buy_id, unit, amount } = next
    record.feeds_json.push({ food_name: name.trim(), ...(buy_id && { buy_id }), food_unit: unit, feed_num: amount })
    Object.assign(next, { buy_id: '', amount: '0' })
  }

  /** The list of units may still be on its way. In an area that has none, a line goes without. */
  async function addWithUnit(): Promise<void> {
    if (await getNeeds(view, alert)) add()
  }

  const form: FarmForm = {
    record,
    about: kept =>
      (kept as typeof record).feeds_json
        .map(line => line.food_name + amountIn(line.feed_num, line.food_unit))
        .join(' '),
    checks: [
      required,
      [() => !record.feeds_json.length, '请添加饲料添加剂信息！', undefined, () => GOODS],
      // Who has typed an amount means to add it.
      [() => Number(next.amount), '用量已填写但尚未添加，请先添加，或将用量改为0！', undefined, () => GOODS],
      [() => record.date_end && record.date_end < record.date, '结束日期必须大于开始日期'],
    ],
    send: ask => ask(app.PostAddFoodfeed, [{ ...record, ...picturesByCategory(record.photos) }], uploading),
  }

  const line = ({ food_name, feed_num, food_unit }: app.FeedLine, place: number) => (
    <Cell center title={food_name} label={feed_num + food_unit}>
      <TextButton aria-label={`删除${food_name}`} onClick={() => record.feeds_json.splice(place, 1)}>
        删除
      </TextButton>
    </Cell>
  )

  return () => (
    <FarmFormPage title="饲料、饲料添加剂录入" form={form}>
      <CellGroup inset>
        <PenFields pens={pens} given={help('colony_guid')} />
        <ChoiceField label="使用时间：" choices={spans} modelValue={span()} onUpdate:modelValue={changeSpan} />
        <RecordDateField {...help('date')} v-model={record.date} label={record.date_end ? '开始日期：' : '日期：'} />
        {record.date_end && <DateField {...help('date_end')} v-model={record.date_end} label="结束日期：" required />}
      </CellGroup>
      <CellGroup inset title={GOODS}>
        <GoodsFields
          goods={feed}
          units={39}
          name={help('food_name')}
          amount={help('feed_num')}
          unit={help('food_unit')}
        />
        <div class="field-actions">
          {record.feeds_json.length > 0 && (
            <Button onClick={emptying(() => (record.feeds_json = []), '确定要清空已添加的饲料吗？')}>清空</Button>
          )}
          <Button type="primary" plain onClick={addWithUnit}>
            添加
          </Button>
        </div>
        {record.feeds_json.map(line)}
      </CellGroup>
    </FarmFormPage>
  )
})

/** What the server explains about the fields of a form. Spread what comes back for a key over its field. */
function useFieldHelp(form: string): (key: string) => FieldGiven | undefined {
  const helps = shallowRef<app.FieldHelp[]>()
  void useAsk()(app.GetFormIntro, [form], { offline: () => alert('网络无连接！') }).then(found => (helps.value = found))

  return key => {
    const help = helps.value?.find(({ key_text }) => key_text === key)
    if (!help) return undefined
    return {
      leftIcon: 'info-o',
      onClickLeftIcon(tap: Event) {
        // The same tap would open the field's choices.
        tap.stopPropagation()
        void alert(help.explain, { title: '' })
      },
    }
  }
}
