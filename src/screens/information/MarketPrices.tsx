import { CellGroup } from 'vant'
import { reactive, watch } from 'vue'
import { today, useNextDay } from '#blocks/dates'
import { DateField, PickField, useChoices } from '#blocks/form'
import { FigureRow, ListPage, usePagedList } from '#blocks/list'
import { defineScreen } from '#platform'
import { app, aside, useAsk } from '#requests'
import './marketPrices.css'

const EVERYWHERE = { value: '', text: '全部' }

/** What animals and their products cost on a day, and how that has changed since the day before. */
export default defineScreen(() => {
  const ask = useAsk()
  const wanted = reactive({ day: today(), province: EVERYWHERE.text })
  const provinces = useChoices(async () => {
    const found = await ask(app.GetMarketPovince, [], aside)
    return found && [EVERYWHERE, ...found]
  })
  const province = (): string => provinces.entries.find(({ text }) => text === wanted.province)?.value ?? ''

  const prices = usePagedList({
    load: (ask, _page, name) => ask(app.GetMarketCondition, [wanted.day, province(), name]),
    rows: reply => reply,
    isLast: () => true,
  })
  watch(wanted, prices.restart)
  useNextDay(yesterday => {
    if (wanted.day === yesterday) wanted.day = today()
  })

  const row = ({ item_name, province, price, unit, change }: app.MarketPrice) => (
    <FigureRow title={item_name} note={province}>
      <strong>{Number(price).toFixed(2)}</strong> {unit}
      <Change of={Number(change)} />
    </FigureRow>
  )

  const head = () => (
    <CellGroup inset>
      <DateField label="日期" v-model={wanted.day} latest={() => new Date()} />
      <PickField label="地区" choices={provinces} v-model={wanted.province} />
    </CellGroup>
  )

  return () => <ListPage list={prices} search="输入品名查询" row={row} empty="当天暂无行情" v-slots={{ head }} />
})

const Change = ({ of: change }: { of: number }) => (
  <div class={['market-change', change > 0 && 'market-up', change < 0 && 'market-down']}>
    {change ? `${change > 0 ? '▲' : '▼'} ${Math.abs(change).toFixed(2)}` : '持平'}
  </div>
)
