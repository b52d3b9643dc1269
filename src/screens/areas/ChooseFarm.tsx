import { Cell, CellGroup, Icon } from 'vant'
import { Page } from '#blocks/page'
import { call, defineScreen, ENTRY, openViews, wait } from '#platform'
import { farmsToChoose, getState, isSameId } from '#requests'

/** The farm for which a keeper of several works. */
export default defineScreen(() => {
  const { farm_guid } = getState()

  /** The home reads everything about the farm; if it can't, the client stays with the farm that it knows. */
  async function choose(farm: string): Promise<void> {
    const stopWaiting = wait('切换中...')
    await call('index-list-home', 'get_cp_info', farm)
    stopWaiting()
    if (!isSameId(getState().farm_guid, farm)) return
    // What is open besides the home, this chooser included, was about the farm before.
    for (const { id, parent, close } of openViews()) if (!parent && id !== ENTRY) close()
  }

  return () => (
    <Page title="切换养殖场">
      <CellGroup inset>
        {farmsToChoose().map(({ cp_guid, cp_name }) => (
          <Cell title={cp_name} clickable onClick={() => choose(cp_guid)}>
            {isSameId(cp_guid, farm_guid) && <Icon name="success" size={20} color="var(--van-primary-color)" />}
          </Cell>
        ))}
      </CellGroup>
    </Page>
  )
})
