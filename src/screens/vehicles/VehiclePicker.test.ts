import { beforeEach, expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { findView, openView, type View } from '#platform'
import { logIn, startClient } from '#tests/client'
import { listed } from '#tests/user'
import { pickVehicle } from './pickers'

beforeEach(startClient)

test('the picker offers the vehicles of one plate character that may carry animals, and answers with one', async () => {
  await logIn('mnt')
  const opener = (await openView('missing')) as View
  const heard = vi.fn()
  await pickVehicle(opener, { pname_abb: '京' }, heard)
  await expect.element(page.getByText('没有已备案的车辆')).toBeVisible()
  findView('clba_chose_list_main')?.close()

  await pickVehicle(opener, { pname_abb: '青' }, heard)
  await expect.element(listed.getByText('青C20005')).toBeVisible()
  // Not audited, on the blacklist, out of use.
  expect(listed.getByText(/青A56789|青C20004|青B10004/).elements()).toEqual([])
  await listed.getByText('青A23456').click()
  expect(heard).toHaveBeenCalledExactlyOnceWith({
    check_name: '青A23456',
    check_id: 'truck-02',
    check_num: '5101000002',
  })
  expect(findView('clba_chose_list_main')).toBeUndefined()
})
