import { page } from 'vitest/browser'
import { button, takePhoto } from './user'

// What a carrier does on the form that starts a trip.

export async function scanCertificate(code: string): Promise<void> {
  await button('点击扫描检疫合格证').click()
  await page.getByPlaceholder('请输入编码').fill(code)
  await button('确定').click()
}

export async function photographTrip(): Promise<void> {
  for (const name of ['车辆照片（正面）', '车辆照片（侧面）', '清洗消毒情况', '检疫证照片']) await takePhoto(name)
}
