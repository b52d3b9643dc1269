import { expect, test } from 'vitest'
import { storage } from '#platform'
import { settings } from '#settings'
import { arrivalAt, breakServer, logIn } from '#tests/client'
import { answerTo } from '../core/ask'
import { getState, setState } from '../core/session'
import * as app_sy from '.'

const SN = '810010010000000000000007'

test('who accepts the terms of use has accepted them at the next login', async () => {
  await logIn('slsy2')
  expect(getState().agree_app).toBe('')
  expect(await answerTo(app_sy.AgreeAppXieYi, [])).toMatchObject({ code: 1, content: { result: 1 } })
  await logIn('slsy2')
  expect(getState().agree_app).toBe('1')
})

test('a package is looked up by 24 figures, without a token, and is gone once a bill has used it', async () => {
  await logIn('met')
  const lookUp = async () => (await answerTo(app_sy.GetInfoBySN_v163, [`${SN}999999`])).content
  expect(await lookUp()).toMatchObject({ result: 1, resultTable: [[{ SN, GoodName: '猪瘟活疫苗（脾淋源）' }]] })
  expect(await arrivalAt('/api/AppBaseData/GetInfoBySN_v163')).toBe(
    `GET billType=C107 sn=${SN} medNo= userid=user-met refType= refNo=`,
  )
  const bill = { headerData: { Type: 'YZH' }, detailData: [{ GoodNo: '81001001', TM: [{ TraceBackId: '', SN }] }] }
  expect(await answerTo(app_sy.SaveWithPicH, [bill])).toEqual({
    code: 1,
    content: { message: '', result: 1, responseText: '{"message":"","result":1}' },
  })
  expect(await lookUp()).toMatchObject({ result: -1 })
})

test('a bill says in its text that the login is lost, and fails without a readable one', async () => {
  storage.set('$Kestrav_server', settings.directoryServer)
  setState({ userid: 'u1', token: 'old' })
  const send = () => answerTo(app_sy.SaveWithPicH, [{ headerData: {}, detailData: [] }])
  expect(await send()).toMatchObject({ code: 1, content: { responseText: expect.stringContaining('"result":-9') } })
  await breakServer({ path: '/api/SyStock/SaveWithPicH', body: '<html>' })
  expect(await send()).toEqual({ code: 0, content: '请求失败！', mayBeStored: true })
})

test('orders and bills come a page at a time, with the number of all that match', async () => {
  await logIn('slsy')
  const orders = async (page: number, keyword = '', status: number | '' = '') => {
    const { content } = await answerTo(app_sy.GetGridList, [20, page, keyword, status])
    return typeof content === 'string' ? content : [content.result, content.resultTable?.[0]?.length]
  }
  expect(await orders(1)).toEqual([26, 20])
  expect(await orders(2)).toEqual([26, 6])
  expect(await orders(1, '', 0)).toEqual([3, 3])
  expect(await orders(1, '没有这个人')).toEqual([0, 0])
  const bills = await answerTo(app_sy.GetListWaitFaHuo, ['GSP', 20, 1, 'C105', ''])
  expect(bills).toMatchObject({ code: 1, content: { result: 3 } })
})
