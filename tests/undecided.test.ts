import { expect, test } from 'vitest'
import { aroundRequests, settled } from './everyScreen/look'
import { beginAs } from './forms/driver'
import { answering, topView } from './forms/fill'
import { openView } from './unchecked'

// A certificate may leave open how many animals it is for. That isn't none, wherever it is read.

const NUMBERS = ['cz_cnt', 'sl', 'diaoyun_num']

test.for<[account: string, address: string, extras?: Record<string, string>]>([
  ['mnt', 'pages/jy_chuzheng_list_sub', { data_title: 'end_chuzheng' }],
  ['mnt', 'pages/jy_luodi_list_sub', { data_title: 'luodi' }],
  ['mnt', 'pages/jy_luodi_detail_form', { data_id: '5101001235' }],
  ['tz', 'tzpages/daijinchang_list'],
  ['tz', 'tzpages/daijinchang_detail', { from_id: '5101002052' }],
  ['qov', 'pages/qov/chose_glfy_dai_sub'],
])('%s reads that a number is undecided, in %s', async ([account, address, extras]) => {
  await beginAs(account)
  aroundRequests(send => async request => {
    const answer = await send(request)
    if (!('reply' in answer)) return answer
    const undecided = (name: string, value: unknown) => (NUMBERS.includes(name) ? 0 : value)
    return { ...answer, reply: JSON.parse(JSON.stringify(answer.reply ?? null, undecided)) }
  })
  await answering(openView(address, { extras }))
  await settled()
  const text = topView()?.textContent
  expect(text).toContain('待定')
  expect(text).not.toMatch(/(?<!\d)0 ?[头只]/)
})
