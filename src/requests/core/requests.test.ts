import { beforeEach, expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { alert, back, files, isWaiting, network, runtime, storage, UNANSWERED } from '#platform'
import { settings } from '#settings'
import { answerNow, arrived, breakServer, startClient } from '#tests/client'
import { button, dialog, said } from '#tests/user'
import { GetMainCount } from '../slaughter/counts'
import { answerTo, ask, never, unlessDone, whenStatus } from './ask'
import type { Envelope } from './envelope'
import { get, identity, kindOnly, post, spaced, textOnly } from './operation'
import { getState, setState } from './session'
import {
  indexedKey,
  insuranceKey,
  json,
  licenceKey,
  parsed,
  pictures,
  sizedKey,
  status,
  typedKey,
  upload,
} from './upload'

const PATH = '/api/Users/GetUserInfo'

const read = get<Envelope>('Users/GetUserInfo').with((name?: string) => ({ ...identity(0), name }))

beforeEach(async () => {
  storage.set('$Kestrav_server', settings.directoryServer)
  await startClient()
})

test('a read sends its parameters in order, absent ones as empty texts', async () => {
  setState({ userid: 'u1', token: 'secret' })
  expect(await answerTo(read, [])).toEqual({ code: 1, content: expect.objectContaining({ status: -9 }) })
  const [request] = await arrived(PATH)
  expect(request?.values).toEqual([
    ['userid', 'u1'],
    ['token', '…'],
    ['name', ''],
  ])
})

test('a write goes as a form and needs no completion', async () => {
  post('Users/PostResetPwd').with((telno: string) => ({ telno }))('"双引号"&<b>🐷\n')
  await vi.waitFor(async () => expect(await arrived('/api/Users/PostResetPwd')).toHaveLength(1))
  const [request] = await arrived('/api/Users/PostResetPwd')
  expect([request?.method, request?.values]).toEqual(['POST', [['telno', '"双引号"&<b>🐷\n']]])
})

test.for([
  ['HTTP 500', { status: 500 }, '请求出错！error500', '请求出错！ 500', '请求出错！', 'error'],
  ['no JSON', { body: '<html>' }, '请求失败！parsererror200', '请求失败！ 200', '请求失败！', 'parsererror'],
  ['time-out', { delay: 20_000 }, '请求超时！timeout0', '请求超时！ 0', '请求超时！', 'timeout'],
] as const)('%s reads as each operation says it', async ([, fault, ...texts]) => {
  await breakServer({ path: PATH, times: 4, ...fault })
  const shapes = [undefined, spaced, textOnly, kindOnly]
  const seconds = 'delay' in fault ? 0.2 : 10
  const results = await Promise.all(
    shapes.map(failure => answerTo(get<Envelope>('Users/GetUserInfo', { seconds, failure }).with(), [])),
  )
  expect(results).toEqual(texts.map(content => ({ code: 0, content })))
})

test.for([
  ['in time', { delay: 20_000 }, '请求超时！timeout0'],
  ['over a connection that broke off', { cut: 'reply' }, '请求出错！error0'],
] as const)('a write that got no answer %s may have arrived, and says so', async ([, fault, reason]) => {
  await breakServer({ path: '/api/Test/Post', ...fault })
  const write = post('Test/Post', { seconds: 'delay' in fault ? 0.2 : 10 }).with()
  const failed = vi.fn()
  await ask(write, [], { failed })
  expect(failed).toHaveBeenCalledWith(`${reason}。记录可能已经保存。请先核对，再重新提交，以免重复。`, 0, true)
})

test('a question joins the same one of its moment, but not once anything else has been answered', async () => {
  const count = get('Test/Count', { joins: true }).with()
  const write = post('Test/Post').with()
  await breakServer({ path: '/api/Test/Count', delay: 600, body: '1' })
  const answers = [answerTo(count, []), answerTo(count, [])]
  await answerTo(write, [])
  answers.push(answerTo(count, []))
  await Promise.all(answers)
  expect(await arrived('/api/Test/Count')).toHaveLength(2)
})

test('an empty body is a failure, and null only for the slaughter actions', async () => {
  await breakServer({ path: PATH, body: '' })
  expect(await answerTo(read, [])).toEqual({ code: 0, content: '请求失败！parsererror200' })
  await breakServer({ path: '/api/TZChart/GetMainCount', body: '' })
  expect(await answerTo(GetMainCount, [])).toEqual({ code: 1, content: null })
})

test('without a server address nothing is sent, and the call ends', async () => {
  storage.set('$Kestrav_server', '')
  expect(await answerTo(read, [])).toEqual({ code: 0, content: '请求失败！abort0' })
})

test('passwords and tokens reach no log, whatever carries them', async () => {
  const console_ = vi.spyOn(console, 'info').mockImplementation(() => {})
  setState({ userid: 'u1', token: 'TOP-SECRET' })
  const login = get('Users/GetLogin').by((account: string, pwd: string, data: string) => ({ account, pwd, data }))
  await answerTo(login, [
    'met',
    'TOP-SECRET',
    JSON.stringify({ inner: JSON.stringify({ token: 'TOP-SECRET', pwd: 5 }) }),
  ])
  await breakServer({ path: PATH, body: '{"result":{"token":"TOP-SECRET"},"url":"http://x/?token=TOP-SECRET&a=1"}' })
  await answerTo(read, [])
  expect(console_).toHaveBeenCalled()
  expect(JSON.stringify(console_.mock.calls)).not.toContain('TOP-SECRET')
})

test('an upload sends its pictures first, under the key of its layout, then its texts in order', async () => {
  await files.write('_doc/a.jpg', new Blob(['one']))
  await files.write('_doc/b.jpg', new Blob(['second']))
  const record = {
    pics: ['_doc/a.jpg', '_doc/b.jpg'],
    pics_size: [3],
    pics_name: ['20260101080000', '20260101080001'],
    pics_point: ['104.1|30.6', ''],
    pics_id: [12, 13],
    pics_type: ['pic', 'gallery'],
    text: '"<b>\n🐷',
    nothing: 0,
  }
  const keys = {
    indexed: [indexedKey, 'pic0@pic@20260101080000@104.1|30.6@', 'pic1@gallery@20260101080001@@'],
    sized: [sizedKey, 'pic@3@20260101080000@104.1|30.6@12', 'pic@@20260101080001@@13'],
    typed: [typedKey, 'pic@3@20260101080000@104.1|30.6@12', 'gallery@@20260101080001@@13'],
    licence: [licenceKey, 'pic@3@20260101080000@104.1|30.6', 'pic@@20260101080001@'],
    insurance: [insuranceKey, '@12@pic@20260101080000@104.1|30.6@', '@13@gallery@20260101080001@@'],
  } as const
  for (const [key, ...expected] of Object.values(keys)) {
    const send = upload('Test/Post', { key, outcome: status }, (sent: typeof record, upload_photo_count) => [
      ...Object.entries({ text: sent.text, nothing: sent.nothing, upload_photo_count, ids: [1, 2], none: [] }),
      ['answers', json(undefined)],
      ['text', sent.text],
    ])
    expect(await answerTo(send, [record])).toMatchObject({ code: 404 })
    const request = (await arrived('/api/Test/Post')).at(-1)
    expect(request?.files.map(file => [file.key, file.size])).toEqual([
      [expected[0], 3],
      [expected[1], 6],
    ])
    expect(request?.values).toEqual([
      ['text', '"<b>\r\n🐷'],
      ['nothing', '0'],
      ['upload_photo_count', '2'],
      ['ids', '1,2'],
      ['none', ''],
      ['answers', '"0"'],
      ['text', '"<b>\r\n🐷'],
    ])
  }
})

test('pictures go where their row says', async () => {
  await files.write('_doc/a.jpg', new Blob(['one']))
  const send = upload('Test/Post', { key: ({ name }) => name, outcome: status }, () => [['a', 1], pictures, ['b', 2]])
  const form = vi.spyOn(FormData.prototype, 'append')
  await answerTo(send, [{ pics: ['_doc/a.jpg'], pics_name: ['photo'] }])
  expect(form.mock.calls.map(([key]) => key)).toEqual(['a', 'photo', 'b'])
})

test.for([
  ['a reply', { body: '{"status":1}' }, { code: 1, content: { status: 1 } }],
  ['no JSON', { body: 'ok' }, { code: 0, content: '请求失败！', mayBeStored: true }],
  ['HTTP 500', { status: 500 }, { code: 0, content: '请求出错！500' }],
  ['a connection that breaks off', { cut: 'request' }, { code: 0, content: UNANSWERED, mayBeStored: true }],
  ['a gateway that waited in vain', { status: 504 }, { code: 0, content: UNANSWERED, mayBeStored: true }],
  ['one that has lost the answer', { status: 502 }, { code: 0, content: '请求出错！502', mayBeStored: true }],
] as const)('a parsed upload answers %s', async ([, fault, expected]) => {
  await breakServer({ path: '/api/Test/Post', ...fault })
  expect(
    await answerTo(
      upload('Test/Post', { key: sizedKey, outcome: parsed() }, () => ({})),
      [{}],
    ),
  ).toEqual(expected)
})

test('an upload without a reply says that the network is unstable', async () => {
  storage.set('$Kestrav_server', 'http://127.0.0.1:1')
  const send = upload('Test/Post', { key: sizedKey, outcome: parsed() }, () => ({}))
  expect(await answerTo(send, [{}])).toEqual({ code: 0, content: '当前网络不稳定！' })
})

test('who stops an upload reads that it may have arrived, and of no failure', async () => {
  await breakServer({ path: '/api/Test/Post', delay: 60_000 })
  const failed = vi.fn()
  const send = upload('Test/Post', { key: sizedKey, outcome: status }, () => ({}))
  const answer = ask(send, [{}], { wait: '正在提交表单…', failed })
  await button('停止').click()
  await expect.element(dialog).toHaveTextContent('可能已经到达服务器')
  back()
  await expect.element(dialog).not.toBeInTheDocument()
  expect(isWaiting()).toBe(true)
  await button('停止').click()
  await dialog.getByRole('button', { name: '停止' }).click()
  expect(await answer).toBeUndefined()
  await said('已停止上传')
  expect([isWaiting(), failed.mock.calls]).toEqual([false, []])
})

test('once the answer has come, nobody is asked any more whether to stop', async () => {
  await breakServer({ path: '/api/Test/Post', held: true, body: '{"status":1}' })
  const send = upload('Test/Post', { key: sizedKey, outcome: parsed<Envelope>() }, () => ({}))
  const answer = ask(send, [{}], { wait: '' })
  await button('停止').click()
  await expect.element(dialog).toBeVisible()
  await answerNow()
  expect(await answer).toEqual({ status: 1 })
  await expect.element(dialog).not.toBeInTheDocument()
})

test('without a network the user is told, and nothing is sent', async () => {
  network.change(false)
  expect(await ask(read, [])).toBeUndefined()
  await expect.element(page.getByText('网络无连接，暂时无法操作！')).toBeVisible()
  expect(await arrived(PATH)).toEqual([])
})

test.for([
  ['a refusal', { body: '{"status":-1,"msg":"数量不符"}' }, '数量不符'],
  ['a refusal without a reason', { body: '{"status":-1,"msg":null}' }, '请求失败！'],
  ['a failure', { status: 500 }, '请求出错！error500'],
] as const)('%s is shown and ends the question', async ([, fault, text]) => {
  await breakServer({ path: PATH, ...fault })
  expect(await ask(read, [], { wait: '加载中…' })).toBeUndefined()
  await expect.element(page.getByText(text, { exact: true })).toBeVisible()
  await expect.element(page.getByRole('status')).not.toBeInTheDocument()
})

test.for([
  ['null where only a status ends the session', 'null', { lost: whenStatus(-9) }, '请求失败！'],
  ['any status but 1', '{"status":-3,"msg":"清单已变更"}', { isRefusal: unlessDone }, '清单已变更'],
] as const)('%s is no success', async ([, body, policy, text]) => {
  await breakServer({ path: PATH, body })
  expect(await ask(read, [], policy)).toBeUndefined()
  await expect.element(page.getByText(text, { exact: true })).toBeVisible()
})

test('a login can end without a word', async () => {
  const restart = vi.mocked(runtime.restart).mockResolvedValue()
  await breakServer({ path: PATH, body: '{"status":-2}' })
  expect(await ask(read, [], { relogin: '' })).toBeUndefined()
  expect(restart).toHaveBeenCalledOnce()
})

test('nothing is an answer for whoever says so', async () => {
  await breakServer({ path: PATH, body: 'null' })
  expect(await ask(read, [], { lost: never })).toBeNull()
})

test('the waiting indicator ends also when a question fails in the client itself', async () => {
  const broken = get('Users/GetUserInfo').with(() => {
    throw new TypeError('broken on purpose')
  })
  await expect(ask(broken, [], { wait: '加载中…' })).rejects.toThrow('on purpose')
  expect(isWaiting()).toBe(false)
})

test.for(['null', '{"status":-9}', '{"status":-2}'])('%s ends the session, once for several replies', async body => {
  const restart = vi.mocked(runtime.restart).mockResolvedValue()
  setState({ userid: 'u1', token: 't' })
  await breakServer({ path: PATH, times: 2, body })
  await Promise.all([ask(read, []), ask(read, [])])
  await expect.element(page.getByText('您的账号在其他地方登录了或登录状态失效，请重新登录！')).toBeVisible()
  expect(getState().userid).toBe('u1')
  await page.getByRole('button', { name: '确定' }).click()
  await vi.waitFor(() => expect(restart).toHaveBeenCalledOnce())
  expect(getState()).toEqual({})
  void alert('queue is empty')
  await expect.element(page.getByText('queue is empty')).toBeVisible()
})

test.for([401, 403])('only a server that refuses the login itself may end it by the HTTP status %i', async code => {
  const restart = vi.mocked(runtime.restart).mockResolvedValue()
  const send = upload('Test/Post', { key: sizedKey, outcome: parsed<Envelope>() }, () => ({}))
  setState({ userid: 'u1', token: 't' })
  await breakServer(
    { path: PATH, times: 1, status: code, body: '<html>' },
    { path: PATH, status: code, body: '{"status":-9}' },
  )
  await breakServer({ path: '/api/Test/Post', status: code, body: '{"status":"-9"}' })
  const failed = vi.fn()
  await ask(read, [], { failed })
  expect([failed.mock.calls.length, getState().token]).toEqual([1, 't'])
  for (const asked of [() => ask(read, [], { relogin: '' }), () => ask(send, [{}], { relogin: '' })]) {
    await asked()
    await vi.waitFor(() => expect(restart).toHaveBeenCalledOnce())
    restart.mockClear()
  }
})

test('an answer that nobody wants any more is dropped without a word', async () => {
  await breakServer({ path: PATH, status: 500 })
  expect(await ask(read, [], { wanted: () => false })).toBeUndefined()
  expect(page.getByRole('alertdialog').query()).toBeNull()
})
