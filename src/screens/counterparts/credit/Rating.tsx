import { Button } from 'vant'
import { onScopeDispose, reactive } from 'vue'
import { Page, TextButton } from '#blocks/page'
import { RecordCard } from '#blocks/record'
import { alert, defineScreen, wait } from '#platform'
import { alertOffline, app, useAsk } from '#requests'
import './credit.css'

interface Rated {
  title: string
  data_id: string
  /** With "history" an earlier rating is only shown; it comes as JSON in `data_content`. */
  data_title?: 'history'
  data_content?: string
}

/** For this many milliseconds after the score has come, the rating is still shown to be going on. */
const RATING_TIME = 5000

/** A counterpart's credit score with the items behind it. Every tap on the button has it rated anew. */
export default defineScreen<Rated>(view => {
  const { title, data_id, data_title, data_content = '{}' } = view.extras
  const earlier: app.CreditRating | undefined = data_title === 'history' ? JSON.parse(data_content) : undefined
  const ask = useAsk()
  const shown = reactive({
    score: earlier ? `${earlier.rank_score ?? '-'}分` : '待评分',
    list: earlier?.crank_detail ?? [],
    asking: false,
  })
  let timer: ReturnType<typeof setTimeout> | undefined
  let stopWaiting: (() => void) | undefined
  onScopeDispose(() => {
    clearTimeout(timer)
    stopWaiting?.()
  })

  async function rate(): Promise<void> {
    shown.asking = true
    stopWaiting = wait('正在评分中…')
    const rating = await ask(app.GetCreditRank, [data_id], { offline: alertOffline })
    shown.asking = false
    if (!rating) return stopWaiting()
    shown.score = rating.rank_score ? `${rating.rank_score}分` : '未评分'
    shown.list = []
    timer = setTimeout(() => showItems(rating), RATING_TIME)
  }

  function showItems({ rank_score, crank_detail }: app.CreditRating): void {
    stopWaiting?.()
    if (rank_score) shown.list = crank_detail ?? []
    else void alert('暂无评分', { title: '' })
  }

  function openHistory(): void {
    void view.open('pages/xinyong_history_main', { extras: { title: '历史记录', cp_guid: data_id } })
  }

  const right = () => <TextButton onClick={openHistory}>历史记录</TextButton>
  const footer = () => (
    <Button type="primary" disabled={shown.asking} onClick={rate}>
      立即评分
    </Button>
  )

  const itemRow = ({ item_name, item_score, remark }: app.ScoredItem) => ({
    label: item_name ?? '',
    hint: remark ?? '',
    value: () => `${item_score ?? '-'}分`,
  })

  return () => (
    <Page title={title} v-slots={earlier ? {} : { right, footer }}>
      <p class="card credit-score">
        信用评分
        <strong>{shown.score}</strong>
      </p>
      {shown.list.length > 0 && <RecordCard title="评分明细" record={shown} rows={shown.list.map(itemRow)} />}
    </Page>
  )
})
