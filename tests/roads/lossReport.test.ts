/*
 * Reports a loss of animals for the insurance, reads the report in the list and in its details,
 * and then changes number and photos. On the way it checks which gaps hold the form up and what
 * exactly is sent.
 */
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { arrivalAt, arrived, startClient } from '#tests/client'
import { field } from '#tests/steps/farmForm'
import { block, button, enter, isHeldUpBy, listed, takePhoto, tile } from '#tests/user'

test('a farmer reports a loss with photos, reads it in the list and changes it', async () => {
  await startClient()
  await enter('met')
  await tile('养殖档案').first().click()
  await tile('保险报案').click()
  await expect.element(field('距养殖场：')).toHaveValue('1km')
  // Zero counts as not filled in: the message is the one for a missing number.
  await field('报案数量：').fill('0')
  await isHeldUpBy('报案数量不允许为空')
  await field('报案数量：').fill('7')
  await isHeldUpBy('死亡动物不允许为空')
  await takePhoto('死亡动物')
  await takePhoto('耳标特写')
  await button('提交').click()
  await button('是').click()
  // The two photos taken are counted in upload_photo_count. The card number goes out with its full
  // 18 digits, while the details further down show it masked.
  expect(await arrivalAt('/api/Baoxian/PostSaveReport')).toMatch(
    / upload_photo_count=2 report_guid=0 farm_code=5101001201 farm_cardno=\d{18} report_num=7 username=张大山 photo_config_ids=11,12,14 del_file_ids=0 report_longtitude=\d+\.\d{6} report_latitude=\d+\.\d{6} report_distance=\d{4}$/,
  )

  await tile('保险报案列表').click()
  // It is looked up anew at each use, so it shows 7 animals now and 8 after the change.
  const newest = listed.getByRole('button').first()
  await expect.element(newest).toHaveTextContent('王家湾生猪养殖场已报案报7头')
  await newest.click()
  await expect.element(page.getByText('510100********0011')).toBeVisible()
  await expect.element(page.getByText('耳标特写(1张照片)')).toBeVisible()

  await button('修改').click()
  await block('耳标特写').getByRole('button', { name: '删除照片1' }).click()
  await button('是').click()
  await field('报案数量：').fill('8')
  await button('提交').click()
  await button('是').click()
  // The form has to be closed before the details are read, as they must show the changed report.
  await expect.element(field('报案数量：')).not.toBeInTheDocument()
  await expect.element(page.getByText('耳标特写(0张照片)')).toBeVisible()
  await button('返回').last().click()
  await expect.element(newest).toHaveTextContent('报8头')
  // The position travels with the report itself; nothing may be sent to this other address.
  expect(await arrived('/api/Base/PostCpPoint')).toEqual([])
})
