/*
 * Offers the states by which today's list can be narrowed and marks the stored one. The choice
 * reaches WorkList through the `today_state` entry in storage, not as an argument.
 */
import { Cell, CellGroup, Icon } from 'vant'
import { Page } from '#blocks/page'
import { call, callIn, defineScreen, storage } from '#platform'

const STATES = { today: '全部', today_jianyi: '待受理检疫', today_chuzheng: '已出证' }

/** Which of today's declarations the list below shows. */
export default defineScreen(view => {
  const chosen = storage.get('today_state')

  // The state has to be stored before the restart, because WorkList reads it from storage whenever
  // it loads.
  function choose(state: string): void {
    storage.set('today_state', state)
    callIn(view.parent, 'hideQuery')
    call('jy_shenbao_list_sub2', 'restart')
  }

  return () => (
    <Page>
      <CellGroup inset title="状态：">
        {Object.entries(STATES).map(([state, text]) => (
          <Cell key={state} title={text} clickable onClick={() => choose(state)}>
            {state === chosen && <Icon name="success" size={20} color="var(--van-primary-color)" />}
          </Cell>
        ))}
      </CellGroup>
    </Page>
  )
})
