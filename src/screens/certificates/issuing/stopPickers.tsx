/*
 * Builds two search lists in which stops on the way are ticked, one for checkpoints and one for
 * passages. The opener passes the earlier choice as JSON in an extra. Taps change a reactive map
 * that rows and footer read while rendering, and the button hands the map's values to the opener
 * and closes the screen.
 */
import { Button } from 'vant'
import { shallowReactive } from 'vue'
import { ListPage, type ListSource, Row, usePagedList } from '#blocks/list'
import { callIn, defineScreen } from '#platform'
import { app_qov } from '#requests'
import type { Stop } from './issuing'

interface StopPicker<Extra> {
  title: string
  /** The extra that holds what has been chosen so far, as JSON. */
  given: Extra
  answer: 'set_chekced_gljcz' | 'set_chekced_zdtd'
  load: ListSource<Stop, Stop[]>['load']
}

/** Chooses places on the way, in the order of the taps. A choice outlasts a search that doesn't find it. */
const stopPicker = <Extra extends string>({ title, given, answer, load }: StopPicker<Extra>) =>
  defineScreen<Record<Extra, string>>(view => {
    // Without an earlier choice the extra may be absent or empty, and parsing that would throw.
    const before: Stop[] = JSON.parse(view.extras[given] || '[]')
    const chosen = shallowReactive(new Map(before.map(stop => [stop.gljcz_guid, stop])))
    const list = usePagedList({ load, rows: rows => rows })

    // `delete` is true only if the stop was there, so `set` runs just for a new one. A stop that
    // is taken out and tapped again goes to the end: A, B becomes B, A after two taps on A.
    const tap = ({ gljcz_guid, gljcz_name }: Stop): unknown =>
      chosen.delete(gljcz_guid) || chosen.set(gljcz_guid, { gljcz_guid, gljcz_name })

    function finish(): void {
      callIn(view.opener, answer, [...chosen.values()])
      view.close()
    }

    const row = (stop: Stop) => (
      <Row
        key={stop.gljcz_guid}
        title={stop.gljcz_name}
        chosen={chosen.has(stop.gljcz_guid)}
        onOpen={() => tap(stop)}
      />
    )
    const footer = () => (
      <Button type="primary" onClick={finish}>
        确定（已选{chosen.size}个）
      </Button>
    )
    return () => <ListPage title={title} list={list} search="输入关键字查找" row={row} v-slots={{ footer }} />
  })

export const checkpoints = stopPicker({
  title: '选择公路检查站',
  given: 'tjdList',
  answer: 'set_chekced_gljcz',
  load: (ask, page, keyword) => ask(app_qov.getglList, ['', keyword, page]),
})

export const passages = stopPicker({
  title: '选择指定通道',
  given: 'zdtdList',
  answer: 'set_chekced_zdtd',
  load: (ask, page, keyword) => ask(app_qov.GetListChooseZDTD, [keyword, page]),
})
