import { expect } from 'vitest'
import { type Locator, page, userEvent } from 'vitest/browser'
import { photograph } from './client'

// What users do with their thumb, in the words they read on the screen.

export const button = (name: string): Locator => page.getByRole('button', { name, exact: true })

export const tab = (name: string): Locator => page.getByRole('tab', { name })

export const dialog: Locator = page.getByRole('alertdialog')

/** A field by the hint that stands in it while it is empty. */
export const input = (hint: string): Locator => page.getByPlaceholder(hint, { exact: true })

/** A block of photos, found by its heading. */
export const block = (name: string): Locator => page.getByRole('region', { name })

/** Chooses in a picker, from the first column to the last. */
export async function pick(field: string, ...choices: string[]): Promise<void> {
  await page.getByLabelText(field).click()
  for (const choice of choices) await page.getByRole('menuitemradio', { name: choice, exact: true }).click()
}

type PhotoSource = '拍照' | '选择照片' | '从相册选择'

/** Gives a block its first picture. The source is for blocks that ask where it is to come from. */
export async function takePhoto(name: string, source?: PhotoSource): Promise<void> {
  await block(name).getByRole('button', { name: '添加照片' }).click()
  if (source) await button(source).click()
  await userEvent.upload(page.getByTestId('picture'), await photograph())
  await expect.element(block(name).getByRole('button', { name: '查看照片1' })).toBeVisible()
}

/** The same in a form that has only one strip of pictures. */
export async function addPhoto(source: PhotoSource = '拍照'): Promise<void> {
  await button('添加照片').click()
  await button(source).click()
  await userEvent.upload(page.getByTestId('picture'), await photograph())
  await expect.element(button('删除照片1')).toBeVisible()
}

/** Types into the open scanner what it would have read. */
export async function typeCode(code: string): Promise<void> {
  await page.getByPlaceholder('请输入编码').fill(code)
  await button('确定').click()
}

/** Taps a button, and says yes to the question that follows. */
export async function confirmed(name: string): Promise<void> {
  await button(name).click()
  await button('是').click()
}

/** Reads an alert and taps it away. Where a record couldn't be sent, its user goes on with it. */
export async function dismiss(text: string): Promise<void> {
  await expect.element(dialog).toHaveTextContent(text)
  await dialog.getByRole('button', { name: /^(确定|知道了|继续本单)$/ }).click()
}

/** Tries to send a form, and is told why it doesn't go. */
export async function isHeldUpBy(text: string, action = '提交'): Promise<void> {
  await button(action).click()
  await dismiss(text)
}

/** Sends a form of a slaughterhouse or a checkpoint, which asks nothing first. */
export async function submitRecord(): Promise<void> {
  await button('提交').click()
  await expect.element(page.getByText('提交成功！')).toBeVisible()
  await button('确定').click()
}

export const goBack = (): Promise<void> => button('返回').last().click()

/** These words stand somewhere in the view on top. */
export const sees = (text: string) => expect.element(page.getByText(text).last()).toBeVisible()

/** Exactly this text is shown, and only once. */
export const said = (text: string) => expect.element(page.getByText(text, { exact: true })).toBeVisible()

/** Logs in by the form. */
export async function enter(account: string): Promise<void> {
  await page.getByPlaceholder('请输入账号').fill(account)
  await page.getByPlaceholder('请输入密码').fill('123456')
  await button('登录').click()
  await expect.element(page.getByRole('tab', { name: '首页' })).toBeVisible()
}

/** From the home: logs out, and in as somebody else. */
export async function logInAnew(account: string): Promise<void> {
  await page.getByRole('tab', { name: '设置' }).click()
  await button('退出登录').click()
  await button('退出').click()
  await enter(account)
}

/** What a paged list holds: its rows, and the line at its end. */
export const listed: Locator = page.getByRole('group', { name: '列表' })

/** A row of it, by some of its words. */
export const row = (name: string): Locator => listed.getByRole('button', { name })

/** Moves a finger over something, from the middle of the screen. */
export function swipe(target: Element, right: number, down: number): void {
  const touch = (type: string, part: number): void => {
    const touches = [new Touch({ identifier: 1, target, clientX: 200 + right * part, clientY: 400 + down * part })]
    target.dispatchEvent(new TouchEvent(type, { bubbles: true, cancelable: true, touches, changedTouches: touches }))
  }
  touch('touchstart', 0)
  for (const part of [0.2, 0.5, 1]) touch('touchmove', part)
  touch('touchend', 1)
}

/** Brings out the actions of a row. */
export const pushLeft = (target: Element): void => swipe(target, -120, 0)

/** Signs in the first field that isn't signed yet. */
export async function sign(): Promise<void> {
  await page.getByText('点击签名').first().click()
  await userEvent.dragAndDrop(page.getByRole('img', { name: '签名区' }), page.getByRole('img', { name: '签名区' }), {
    sourcePosition: { x: 40, y: 40 },
    targetPosition: { x: 200, y: 120 },
  })
  await button('完成').click()
}

/** Unfolds a part of a record, and reads its lines. */
export async function readPart(title: string): Promise<Record<string, string>> {
  const head = block(title).getByRole('button', { name: title })
  await expect.element(head).toBeVisible()
  if (head.element().getAttribute('aria-expanded') !== 'true') await head.click()
  const lines = [...block(title).element().querySelectorAll('dl > div')]
  return Object.fromEntries(lines.map(({ children: [label, value] }) => [label?.textContent, value?.textContent]))
}

/** An entry in the grid of a menu, whatever its badge says. */
export const tile = (name: string) => page.getByRole('button').filter({ has: page.getByText(name, { exact: true }) })
