import type { OpenMenu } from '#blocks/menu'
import { retitle } from '#blocks/menu'
import { call } from '#platform'
import { app, getSettings, getState, type Session, setSettings, setState } from '#requests'

/** What the session knows of its farm, and where a farm has it. */
const FARM: [field: keyof Session, source: keyof app.Counterpart][] = [
  ['farm_name', 'cp_name'],
  ['farm_fulladdress', 'address'],
  ['farm_responsor', 'responsor'],
  ['responsor_idcard', 'idno'],
  ...(['doc_sn', 'anm_fullname', 'anm_name', 'anm_unit', 'town', 'cp_type_id', 'cp_guid', 'iset'] as const).map(
    (field): [typeof field, typeof field] => [field, field],
  ),
]

/** Lists that belong to one farm. */
const KEPT_LISTS = [
  ...['OptionSiliao_unit', 'Option31', 'Option32', 'Option33', 'Option34', 'Option35', 'Option36', 'Option37'],
  ...['Option40', 'Option41', 'OptionImmuneMethod', 'lanshe_list'],
]

/** Reads the farm that the session has changed to, and everything that depends on it. */
export async function readOwnFarm({ ask, pulldownRefresh }: OpenMenu): Promise<void> {
  const farm = await ask(app.GetCpInfo, [getState().farm_guid])
  if (!farm) return
  const known = Object.fromEntries(FARM.map(([field, source]) => [field, farm[source]]))
  setState({ ...getState(), ...known, is_cpmng: 1 })
  setSettings({ ...getSettings(), ...Object.fromEntries(KEPT_LISTS.map(name => [name, []])) })
  void pulldownRefresh()
  call('setting', 'updateInfo')
  retitle()
}
