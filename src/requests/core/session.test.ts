import { expect, test } from 'vitest'
import { storage } from '#platform'
import { createState, farmsToChoose, getState, setState, updateState, WORKING_AREA } from './session'
import { getSettings, updateSettings } from './settings'

const user = {
  userid: 'u1',
  token: 't',
  cp_guid: 'farm',
  area_id: 'a',
  area_name: '青河县',
  area_level: 3,
  tuzai_jdqhc: 1,
}

test('a new user replaces the old one whole, with defaults only where they are stated', () => {
  setState({ userid: 'old', mobile: '139' })
  createState({ ...user, LUMEK_HELP: 1, childFarm: null, org_subtype: 0, secret: 'not for us' })
  expect(getState()).toEqual({
    userid: 'u1',
    token: 't',
    cp_guid: 'farm',
    farm_guid: 'farm',
    org_id: 'farm',
    org_type: 'base_enter',
    org_subtype: '',
    area_id: 'a',
    area_name: '青河县',
    area_level: 3,
    childFarm: null,
    priv: { list: [], side: [] },
    license_type: '',
    lumek_help: 1,
    lumek_xkc: 0,
    lumek_cq: 0,
    lumek_saleway: '',
    lumek_salephoto: 0,
    lumek_selectphoto: 0,
    cp_name: '',
    node_path: '',
    node_name: '',
    area_fullname: '',
    tuzai_jdqhc: 1,
  })
  expect([storage.get('$tuzai_paramCptzcguid'), storage.get('$tuzai_paramCptzcname')]).toEqual(['farm', ''])
})

test('a keeper stays with the farm that he changed to, also where ids come as numbers and then as texts', () => {
  const keeper = { ...user, userid: 7 as unknown as string, cp_guid: 1, childFarm: [{ cp_guid: 2, cp_name: '牛场' }] }
  createState(keeper)
  updateState('farm_guid', '2')
  for (const userid of ['7', keeper.userid]) {
    createState({ ...keeper, userid })
    expect(getState().farm_guid).toBe('2')
  }
  createState({ ...keeper, userid: '8' })
  expect(getState().farm_guid).toBe(1)
})

test.for([
  ['the others', [{ cp_guid: 2, cp_name: '牛场' }], ['猪场', '牛场']],
  [
    'all',
    [
      { cp_guid: 2, cp_name: '牛场' },
      { cp_guid: '1', cp_name: '一场' },
    ],
    ['牛场', '一场'],
  ],
  ['none', [], []],
  ['nothing', null, []],
] as const)('where the server lists %s, a keeper chooses among his farms', ([, childFarm, names]) => {
  createState({ ...user, cp_guid: 1, farm_name: '猪场', childFarm })
  expect(farmsToChoose().map(({ cp_name }) => cp_name)).toEqual(names)
})

test.for([
  ['emptied by a login', '', ['a', '青河县', '3']],
  ['chosen earlier', 'other', ['other', null, null]],
  ['never written', null, [null, null, null]],
] as const)('the working area %s', ([, before, after]) => {
  if (before !== null) storage.set(WORKING_AREA.id, before)
  createState(user)
  expect([WORKING_AREA.id, WORKING_AREA.name, WORKING_AREA.level].map(storage.get)).toEqual(after)
})

test('settings outlive the session, and an unreadable text counts as none', () => {
  updateSettings('SBMODE', 1)
  updateSettings('Option10', [{ pname: '汽车' }])
  setState()
  expect(getSettings()).toEqual({ SBMODE: 1, Option10: [{ pname: '汽车' }] })
  storage.set('$Kestrav_state', '{"userid"')
  expect(getState()).toEqual({})
  updateState('userid', 'u2')
  expect(getState()).toEqual({ userid: 'u2' })
})
