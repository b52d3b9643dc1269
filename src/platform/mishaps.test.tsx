/*
 * Shows what the user meets when a view throws while it is drawn or tapped, and how equal alerts
 * are merged. The test view draws from the shared `rows`, so changing that breaks or mends it from
 * outside; it is set anew before each test.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { ref } from 'vue'
import { startClient } from '#tests/client'
import { alert } from './dialogs'
import { addRoutes, defineScreen, openView } from './views'

const rows = ref<string[]>([])
const fail = (): never => {
  throw new TypeError('broken on purpose')
}

addRoutes({
  'pages/test_fragile': async () => ({
    default: defineScreen(() => () => (
      <button type="button" onClick={fail}>
        {rows.value.join()}
      </button>
    )),
  }),
})

beforeEach(async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {})
  rows.value = ['first']
  await startClient()
  await openView('pages/test_fragile')
})

test('a view that can no longer be drawn says so, and can begin anew', async () => {
  // Drawing calls `join` on this, so null makes the next drawing throw.
  rows.value = null as never
  await expect.element(page.getByText('内容没有显示完整')).toBeVisible()
  // Mended before the tap, as a retry would otherwise fail again.
  rows.value = ['second']
  await page.getByRole('button', { name: '重新加载' }).click()
  await expect.element(page.getByText('second')).toBeVisible()
  await expect.element(page.getByText('内容没有显示完整')).not.toBeInTheDocument()
})

test('a tap that throws is told, and the view stays as it is', async () => {
  await page.getByText('first').click()
  await expect.element(page.getByText('操作失败，请重试！')).toBeVisible()
  expect(page.getByText('内容没有显示完整').query()).toBeNull()
})

test('the same text is shown once, and all who said it go on', async () => {
  // Three calls, but two dialogs: `told` can end only if the first confirmation answers the third
  // call too.
  const told = Promise.all([alert('no network'), alert('other'), alert('no network')])
  for (const text of ['no network', 'other']) {
    await expect.element(page.getByRole('alertdialog')).toHaveTextContent(text)
    await page.getByRole('button', { name: '确定' }).click()
  }
  await told
  await expect.element(page.getByRole('alertdialog')).not.toBeInTheDocument()
})
