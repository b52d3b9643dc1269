import { beforeEach, expect, test } from 'vitest'
import { nextTick } from 'vue'
import { network } from '#platform'
import { ask } from '#requests'
import { breakServer, logIn, startClient } from '#tests/client'
import { button, dialog } from '#tests/user'
import { showTips } from './showTips'

const PATH = '/api/Users/GetUserTipsList'

beforeEach(async () => {
  await startClient()
  await logIn('truck')
})

test('tips are read one after the other, as text', async () => {
  await breakServer({ path: PATH, body: JSON.stringify([{ tip_content: '<b>一</b>' }, { tip_content: '二' }]) })
  const shown = showTips(ask)
  for (const text of ['<b>一</b>', '二']) {
    await expect.element(dialog.getByText(text, { exact: true })).toBeVisible()
    await button('确定').click()
  }
  await shown
  await expect.element(dialog).not.toBeInTheDocument()
})

test.for([
  ['a failure is told', { status: 500 }, '请求失败！'],
  ['a missing network is told', undefined, '网络无连接，暂时无法操作！'],
  ['no tips are no lost login', { body: 'null' }, ''],
] as const)('%s', async ([, fault, text]) => {
  if (fault) await breakServer({ path: PATH, ...fault })
  else network.change(false)
  await showTips(ask)
  await nextTick()
  if (text) await expect.element(dialog.getByText(text)).toBeVisible()
  else expect(dialog.query()).toBeNull()
})
