import { type OpenMenu, retitle } from '#blocks/menu'
import { call } from '#platform'
import { app, farmRecord, getSettings, getState, type OfFarm, type Session, setSettings, setState } from '#requests'

const ofFarm = (farm: app.Counterpart): OfFarm => ({
  farm_guid: farm.cp_guid,
  cp_guid: farm.cp_guid,
  org_id: farm.cp_guid,
  farm_name: farm.cp_name,
  cp_name: farm.cp_name,
  doc_sn: farm.doc_sn,
  farm_fulladdress: farm.address,
  farm_telno: farm.telno,
  farm_responsor: farm.responsor,
  responsor_idcard: farm.idno,
  anm_fullname: farm.anm_fullname,
  anm_name: farm.anm_name,
  anm_unit: farm.anm_unit,
  coordinate: coordinateOf(farm),
  is_cpmng: 1,
  town: farm.town,
  cp_type_id: farm.cp_type_id,
  iset: farm.iset,
})

/** Empty for a farm whose place nobody has stored; servers write that as zeros. */
const coordinateOf = ({ longitude, latitude }: app.Counterpart): string =>
  Number(longitude) && Number(latitude) ? `${longitude},${latitude}` : ''

/** Lists that belong to one farm. */
const KEPT_LISTS = [
  ...['OptionSiliao_unit', 'Option31', 'Option32', 'Option33', 'Option34', 'Option35', 'Option36', 'Option37'],
  ...['Option40', 'Option41', 'OptionImmuneMethod', 'lanshe_list'],
]

/**
 * Reads the user's farm, or another one to which the session then changes, and everything that depends on it. The session
 * changes only when all of it is there: a record mustn't be half of one farm and half of the other.
 */
export async function readOwnFarm({ ask, pulldownRefresh }: OpenMenu, farm_guid = getState().farm_guid): Promise<void> {
  const farm = await ask(app.GetCpInfo, [farm_guid], { isRefusal: ({ cp_guid }) => !cp_guid })
  if (!farm) return
  farmRecord.isChanged = false
  setState({ ...getState(), ...ofFarm(farm) } as Session)
  setSettings({ ...getSettings(), ...Object.fromEntries(KEPT_LISTS.map(name => [name, []])) })
  void pulldownRefresh()
  call('setting', 'updateInfo')
  retitle()
}
