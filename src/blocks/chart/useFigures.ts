import { shallowReactive } from 'vue'
import { useRenewal } from '#blocks/page'
import { useView, whenConnected } from '#platform'
import { type Ask, useAsk } from '#requests'

export interface Figures<Choice = unknown, Reply = unknown> {
  /** What is drawn, and for which choice: that stays until the answer to a newer one is there. */
  shown?: { choice: Choice; reply: Reply }
  loading: boolean
  /** Why the newest choice has no figures. */
  problem: string
  query: (choice: Choice) => Promise<void>
  again: () => Promise<void>
}

const FAILED = '加载失败，点击重新加载'
const OFFLINE = '网络无连接，点击重新加载'

/** Figures for what the user chooses. Only the newest choice is answered, however many requests one takes. */
export function useFigures<Choice, Reply>(
  load: (ask: Ask, choice: Choice) => Promise<Reply | undefined>,
): Figures<Choice, Reply> {
  const view = useView()
  const ask = useAsk()
  let question = 0
  let newest: Choice | undefined

  const figures: Figures<Choice, Reply> = shallowReactive<Figures<Choice, Reply>>({
    loading: false,
    problem: '',
    query(choice) {
      newest = choice
      return loading(() => getFigures(choice))
    },
    again: async () => {
      if (newest !== undefined) await figures.query(newest)
    },
  })
  const loading = useRenewal(figures.again, { pales: false })
  whenConnected(() => figures.problem && figures.again())

  async function getFigures(choice: Choice): Promise<boolean> {
    const own = ++question
    figures.loading = true
    figures.problem = ''
    const wanted = (): boolean => view.alive && own === question
    let problem = FAILED
    const quietly: Ask = (operation, args, policy) =>
      ask(operation, args, {
        wanted,
        offline: () => {
          problem = OFFLINE
        },
        refused: reply => {
          problem = (reply as { msg?: string }).msg || FAILED
        },
        failed: () => {},
        ...policy,
      })
    // Figures in a form that nobody expects are no figures.
    const reply = await load(quietly, choice).catch(() => undefined)
    if (!wanted()) return false
    if (reply === undefined) figures.problem = problem
    else figures.shown = { choice, reply }
    figures.loading = false
    // What didn't come is told where it would stand.
    return true
  }

  return figures
}
