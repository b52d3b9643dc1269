import { toRef, watchEffect } from 'vue'
import { amountIn, isDecimal, type OwnCheck, useChoices, useSuggestion } from '#blocks/form'
import { confirm, useView } from '#platform'
import { app, codeOf, getState, lookup, useNeed } from '#requests'

declare module '#platform' {
  interface Answers {
    /** Goods have been bought. */
    restocked(): unknown
  }
}

/** What is left of the farm's purchases, as a field offers it. */
export const inStock = (items: app.StockItem[]) =>
  items
    .filter(({ stock_left }) => Number(stock_left) !== 0)
    .map(item => ({
      ...item,
      value: String(item.buy_id),
      text: `${item.goods_name} (库存${item.stock_left}${item.goods_unit})`,
    }))

/** What was fed, given or sprayed. Only goods from the store have a `buy_id`. */
export const noGoods = () => ({ buy_id: '', name: '', unit: '', amount: '0' })
type Used = ReturnType<typeof noGoods>

/** What tells a record of them from others. */
export function wordsOfGoods({ used }: Record<string, unknown>): string {
  const { name, amount, unit } = used as Used
  return name + amountIn(amount, unit)
}

export type Goods = ReturnType<typeof useGoods>

/**
 * Fills `used` with goods of one kind. A farm whose store holds none is offered to buy some, or leaves the form. The only
 * ones are chosen at once; which of many were used, the user says himself, unless the form `takesFirst`.
 */
export function useGoods(kind: string, used: Used, { takesFirst = false } = {}) {
  /** What can be taken, on farms whose records are tied to their purchases. Others name their goods freely. */
  const store = codeOf(getState().FARMSTOCK) === 1 ? useStore(kind) : undefined
  const chosen = () => store?.entries.find(({ value }) => value === used.buy_id)
  const left = () => chosen()?.stock_left ?? Number.POSITIVE_INFINITY

  if (store) {
    useNeed(store)
    useSuggestion(store, toRef(used, 'buy_id'), () =>
      takesFirst || store.entries.length === 1 ? store.entries[0] : undefined,
    )
    watchEffect(() => {
      // A draft names them also where the store can't be read.
      if (!store.entries.length) return
      const { goods_name = '', goods_unit = used.unit } = chosen() ?? {}
      Object.assign(used, { name: goods_name, unit: goods_unit })
    })
  }

  /** What an amount must be, in the order in which it is told. */
  const amountChecks: OwnCheck[] = [
    [() => !used.amount, '用量不能为空'],
    [() => !isDecimal(used.amount), '用量请输入有效的整数或小数'],
    [() => Number(used.amount) === 0, '用量不能为0'],
    [() => Number(used.amount) > Number(left()), () => `用量不能大于库存量${left()}`],
  ]
  return { used, store, amountChecks }
}

function useStore(kind: string) {
  const view = useView()

  async function offerToBuy(): Promise<void> {
    const buys = await confirm('暂时没有有库存的物品，是否需要采购？', { yes: '立即采购', no: '返回' })
    if (buys) await view.open('pages/caigou_form', { extras: { src: view.id } })
    else view.close()
  }

  const store = useChoices(async ask => {
    const items = await ask(app.GetPurchaseItem, [kind], lookup)
    const entries = items && inStock(items)
    if (entries?.length === 0) void offerToBuy()
    return entries
  })
  view.functions({ restocked: store.reload })
  return store
}
