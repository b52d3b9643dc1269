import { Cell, CellGroup, Icon } from 'vant'
import { Page } from '#blocks/page'
import { defineScreen, wait } from '#platform'
import { getState, updateState } from '#requests'
import { inHome } from './workplace'

/** The farm for which a keeper of several works. */
export default defineScreen(view => {
  const { childFarm, farm_guid } = getState()

  /** The home reads everything about the farm; if it can't, the client stays with the farm that it knows. */
  async function choose(farm: string): Promise<void> {
    const stopWaiting = wait('切换中...')
    updateState('farm_guid', farm)
    await inHome('get_cp_info')
    stopWaiting()
    if (getState().cp_guid === farm) view.close()
    else updateState('farm_guid', farm_guid)
  }

  return () => (
    <Page title="切换养殖场">
      <CellGroup inset>
        {childFarm?.map(({ cp_guid, cp_name }) => (
          <Cell title={cp_name} clickable onClick={() => choose(cp_guid)}>
            {cp_guid === farm_guid && <Icon name="success" size={20} color="var(--van-primary-color)" />}
          </Cell>
        ))}
      </CellGroup>
    </Page>
  )
})
