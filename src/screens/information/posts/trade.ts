import { type Mark, TONES } from '#blocks/list'
import { call } from '#platform'

const colours: Record<string, string> = { 供应: TONES.teal, 求购: TONES.amber }

/** What a post can be. */
export const tradeTypes = Object.keys(colours)

export const markOf = (trade_type: string): Mark => ({ text: trade_type, colour: colours[trade_type] })

/** The menus count the posts that the user hasn't read. */
export function recount(): void {
  call('index-list-home', 'GetTradeUnreadNum')
  call('index-list-todo', 'pulldownRefresh')
}
