/*
 * Checks in a browser that what is chosen in a picker reaches the screen that opened it. The first
 * test goes through the real declaration form; the second puts a mock function in the opener's
 * place, so that the exact answer can be compared.
 */
import dayjs from 'dayjs'
import { beforeEach, expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { findView, openView } from '#platform'
import { updateState } from '#requests'
import { arrived, logIn, startClient } from '#tests/client'
import { listed } from '#tests/user'

const row = (text: string) => listed.getByRole('button').filter({ hasText: text })

beforeEach(startClient)

test('the form gets its slaughterhouse and its sampling sheet', async () => {
  await logIn('met')
  await openView('pages/jy_shenbao_form')
  // Opens a field and goes down its menu, one level for each choice. `exact` keeps a short name
  // such as 猪 from matching longer ones.
  const pick = async (field: string, ...choices: string[]): Promise<void> => {
    await page.getByLabelText(field).click()
    for (const choice of choices) await page.getByRole('menuitemradio', { name: choice, exact: true }).click()
  }
  await pick('动物种类', '动物', '猪', '猪')
  await pick('用途', '屠宰')
  await pick('到达地点', '青林省', '安宁市', '青河县')
  await page.getByPlaceholder('点击选择屠宰场').click()
  await row('白水牛羊屠宰场').click()
  await expect.element(page.getByPlaceholder('点击选择屠宰场')).toHaveValue('白水牛羊屠宰场')
  const [asked] = await arrived('/api/TZBase/GetCpTuzaichangListOption')
  // The three names picked as the destination have become one id, that of the county, which is the
  // last step of the path.
  expect(asked?.values).toContainEqual(['filter_area', '00000000-0000-0000-0001-000000000100'])

  await page.getByPlaceholder('选择采样单').click()
  await row('口鼻拭子').click()
  // The expected number is worked out from today's date: two days back, followed by 01.
  await expect
    .element(page.getByPlaceholder('选择采样单'))
    .toHaveValue(`CY${dayjs().subtract(2, 'day').format('YYYYMMDD')}01`)
})

test('a farm is chosen with its circle while it is in sight; its name leads to what is known of it, but brokers choose by it', async () => {
  await logIn('mnt')
  const set_chekced = vi.fn()
  // Any open view will do as the opener, as long as it offers `set_chekced`.
  const opener = await openView('pages/jy_history_list')
  opener?.functions({ set_chekced })
  const open = () => opener?.open('pages/chose_cp_main', { extras: { data_id: '1', filter: 'shenbao' } })
  await open()
  const confirm = page.getByRole('button', { name: '确定' })
  await expect.element(confirm).toBeDisabled()
  // For an official, a tap on the name leads to the farm's file and chooses nothing; the circle
  // does that.
  await row('白水种猪场').click()
  await vi.waitFor(() => expect(findView('cp_detail_info')?.extras).toMatchObject({ data_id: 'farm-04' }))
  findView('cp_detail_info')?.close()

  await page.getByRole('radio', { name: '王家湾生猪养殖场' }).click()
  await page.getByPlaceholder('输入关键字查找').fill('白水')
  await expect.element(row('王家湾生猪养殖场')).not.toBeInTheDocument()
  // The search has removed the chosen farm from the rows. The choice itself is kept, so clearing
  // the search enables the button again without a new tap.
  await expect.element(confirm).toBeDisabled()
  await page.getByPlaceholder('输入关键字查找').fill('')
  await confirm.click()
  expect(set_chekced).toHaveBeenCalledExactlyOnceWith({
    check_id: 'farm-01',
    check_name: '王家湾生猪养殖场',
    check_type: '张大山',
    check_town: '青山乡',
    check_iset: '0',
    check_idno: '510100197001010011',
    check_telno: '13900000001',
  })

  // The picker reads the role when it opens, so the change has to come first.
  updateState('rolecode', 'JJR')
  await open()
  await row('白水种猪场').click()
  expect(findView('cp_detail_info')).toBeUndefined()
  // The tap on the name has made the choice, otherwise this button would still be disabled.
  await confirm.click()
  expect(set_chekced).toHaveBeenLastCalledWith(expect.objectContaining({ check_id: 'farm-04' }))
})
