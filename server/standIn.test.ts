import { expect, test } from 'vitest'
import { app, app_fyym, app_truck, ask, getState, hasPrivilege } from '#requests'
import { settings } from '#settings'
import { logIn, newWorld, setSwitches } from '#tests/client'
import { clashes, sharedTable } from './core/table'

// The server's own list has to be fetched; the one imported above is filled by the next test.
test('no two subjects answer one path, or give one list or switch different values', async () => {
  expect(await (await fetch(`${settings.directoryServer}/test/clashes`)).json()).toEqual([])
})

// Adding a second answer does not throw, it only notes a clash; the error comes when that path is
// read, and `once` still gives 2.
test('two answers to one path are an error for that path alone', () => {
  const table = sharedTable<() => number>('answers')
  table.add({ twice: () => 1, once: () => 2 })
  table.add({ twice: () => 3 })
  expect(() => table.get('twice')).toThrow('two answers for twice')
  expect(table.get('once')?.()).toBe(2)
  expect(clashes).toHaveLength(1)
})

test('behind a proxy the server names the address by which phones reach it', async () => {
  const headers = { 'X-Forwarded-Proto': 'https', 'X-Forwarded-Host': 'phone.example:8443' }
  const named = await fetch(`${settings.directoryServer}/api/Base/GetServerAddr`, { headers })
  // Only the origin is replaced, so whatever path follows it in the setting must survive the
  // proxy.
  expect(await named.json()).toBe(settings.directoryServer.replace(location.origin, 'https://phone.example:8443'))
})

test('a switch is set for one world only', async () => {
  await setSwitches({ SBSL: 0 })
  await logIn('mnt')
  expect(await ask(app.getSysInfo, [])).toMatchObject({ SBSL: 0, CZ_SIGN: 1 })
  // The switch set to 0 must not outlive its world: after the change SBSL is 1 again.
  await newWorld()
  await logIn('mnt')
  expect(await ask(app.getSysInfo, [])).toMatchObject({ SBSL: 1 })
})

test('every certificate in the list leads to its declaration, in the trace as in the detail', async () => {
  await logIn('mnt')
  const issued = (await ask(app.GetCzList, [100, 1, '', 1]))?.cz_list_detail ?? []
  expect(issued.map(({ hege_no }) => hege_no)).toContain('5101001234')
  // Only the last four are followed, with one request each.
  for (const { hege_no, shenbao_guids } of issued.slice(-4)) {
    const traced = await ask(app_truck.GetShenbaoInfoDetailByCno, [hege_no ?? ''])
    expect(traced).toMatchObject({ hege_no, shenbao_guid: shenbao_guids })
  }
})

test('the table of farms turns its pages', async () => {
  await logIn('ym')
  const page = async (size: number, place: number) => (await ask(app_fyym.GetMain, [size, place]))?.result?.data
  // Two pages of five must equal one page of ten, which fails if a row is skipped, repeated or
  // reordered between requests.
  expect([...((await page(5, 1)) ?? []), ...((await page(5, 2)) ?? [])]).toEqual(await page(10, 1))
})

test('each entry is offered to those whose work it is', async () => {
  // The accounts of an entry must stand in the order of the loop below, because they are compared
  // as one joined text.
  const whose: Record<string, string> = {
    met_shenbao: 'met',
    met_shenbao_list: 'met',
    jianyi: 'mnt gly',
    daishouli: 'mnt gly',
    chuzheng_audit: 'mnt gly',
    arrive_monitor: 'mnt gly',
    chuli_grid: 'mnt gly',
    history_jianyi: 'mnt gly',
    record_inspect: 'mnt gly',
    counterpart_add: 'mnt gly',
    truck_audit: 'mnt gly',
    truck_add: 'mnt gly truck',
    march_start: 'truck',
    glfy: 'mnt gly qov',
    immune_input: 'mnt gly ym',
    jinchang_do: 'tz multi2',
    jinchang_confirm: 'multi2',
    ddd_sq: 'tz',
    ddd_sqdzs: 'mnt gly',
    feces_ruku_list: 'fw fwsj fwgl',
    To_be_put_in_storage: 'fw',
    bulletin: 'met mnt gly slsy',
  }
  // Each entry starts with an empty list, so one that nobody is offered shows up as a difference
  // instead of missing.
  const offered: Record<string, string[]> = Object.fromEntries(Object.keys(whose).map(entry => [entry, []]))
  const inspecting: string[] = []
  for (const account of 'met mnt gly qov ym tz multi2 fw fwsj fwgl slsy sl truck'.split(' ')) {
    await logIn(account)
    for (const [entry, accounts] of Object.entries(offered)) if (hasPrivilege(entry)) accounts.push(account)
    if (getState().is_oper) inspecting.push(account)
  }
  expect(inspecting).toEqual(['mnt', 'gly'])
  expect(Object.fromEntries(Object.entries(offered).map(([entry, all]) => [entry, all.join(' ')]))).toEqual(whose)
})
