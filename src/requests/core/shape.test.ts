import { beforeEach, expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { breakServer, logIn, startClient } from '#tests/client'
import { GetVukArea } from '../account/directory'
import { GetShenbaoInfoDetail, GetShenbaoInfoList2 } from '../declaration/lists'
import { GetListColony } from '../farm/pens'
import { GetSbCheckItemList } from '../processing/inspection'
import { GetPhotosConfig } from '../reference/configuration'
import { ask, silently } from './ask'
import type { Envelope } from './envelope'
import { get, post } from './operation'

// These rows have their shapes from the build, which reads their types.
const questions = {
  list: ['Kestrav/GetListColony', () => ask(GetListColony, [])],
  questions: ['Shenbao/GetSbCheckItemList', () => ask(GetSbCheckItemList, ['1', 'jianyi'])],
  blocks: ['Base/GetPhotosConfig', () => ask(GetPhotosConfig, ['shenbao'])],
  page: ['Shenbao/GetShenbaoInfoList', () => ask(GetShenbaoInfoList2, [''])],
  record: ['Kestrav/GetShenbaoInfoDetail', () => ask(GetShenbaoInfoDetail, ['1'])],
  tree: ['System/GetVukArea', () => ask(GetVukArea, [])],
} as const

async function replyTo(question: keyof typeof questions, sent: unknown): Promise<unknown> {
  const [path, put] = questions[question]
  await breakServer({ path: `/api/${path}`, body: JSON.stringify(sent) })
  return put()
}

beforeEach(async () => {
  await logIn('met')
  await startClient()
  await expect.element(page.getByRole('tab', { name: '首页' })).toBeVisible()
})

test.for([
  ['list', {}],
  ['list', ['a text']],
  ['questions', ''],
  ['blocks', ''],
  ['page', []],
  ['page', { list: {} }],
  ['record', 'a text'],
  ['record', { photo_list: 5 }],
  ['tree', [{ children: [{ children: {} }] }]],
] as const)('a %s that comes as %j is a failure', async ([question, sent]) => {
  expect(await replyTo(question, sent)).toBeUndefined()
  await expect.element(page.getByRole('alertdialog')).toHaveTextContent('请求失败！')
})

test.for([
  ['list', '', []],
  ['questions', [], []],
  [
    'list',
    [null, { colony_guid: 7, colony_name: null, cunlan_num: null, more: 1 }],
    [{ colony_guid: '7', colony_name: '', colony_area: '', cunlan_num: null, more: 1 }],
  ],
  ['page', { list: null, wait_cz_cnt: 0 }, { list: [], wait_cz_cnt: 0 }],
  ['record', { shenbao_guid: '1', photo_list: null, remark: null }, { shenbao_guid: '1', remark: null }],
  ['tree', [{ children: [{ text: null }] }], [{ value: '', text: '', children: [{ value: '', text: '' }] }]],
] as const)('a %s that comes as %j is read as its type says', async ([question, sent, read]) => {
  expect(await replyTo(question, sent)).toStrictEqual(read)
})

test('a record without any field can be read, and stays one without fields', async () => {
  const reply = (await replyTo('page', {})) as { list: unknown }
  expect([reply.list, Object.keys(reply)]).toEqual([[], []])
})

test('an odd detail fails a read, but not a write that the server has stored', async () => {
  const row = (make: typeof get) =>
    Object.assign(make<Envelope<object>>('Test/Odd').with(), { shape: { 'result?': {} } })
  await breakServer({ path: '/api/Test/Odd', times: 2, body: '{"status":1,"result":"done"}' })
  expect(await ask(row(get), [], { failed: silently })).toBeUndefined()
  expect(await ask(row(post), [])).toEqual({ status: 1, result: {} })
})
