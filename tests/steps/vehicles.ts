import { expect } from 'vitest'
import { page } from 'vitest/browser'
import { block, button, pick, sign, takePhoto, typeCode } from '#tests/user'

// What carriers and officials do with a vehicle, for the tests of its screens and of its road.

export const choose = (name: string): Promise<void> => page.getByRole('radio').getByText(name, { exact: true }).click()

/** The fields that a carrier who is logged in has to fill; the plate begins with the edition's province and an A. */
export async function typeRegistration(plate: string): Promise<void> {
  const texts = { 车牌号: plate, 车辆品牌: '解放', 车辆型号: 'J6L', '荷载（吨）': '9.5', 行驶证号: '510100300022' }
  for (const [field, text] of Object.entries({ ...texts, 设置密码: 'lorry-77', 重复密码: 'lorry-77' })) {
    await page.getByPlaceholder(field, { exact: true }).fill(text)
  }
  await page.getByLabelText('购买日期').click()
  await button('确认').click()
  await pick('行驶证所在地', '青林省', '安宁市', '青河县')
  await choose('县外')
}

/** Everything up to the button that sends a new pig transport. */
export async function fillRegistration(plate: string): Promise<void> {
  await typeRegistration(plate)
  for (const paper of ['车辆照片', '承运人驾照', '行驶证照片']) await takePhoto(paper, '拍照')
  for (const item of ['车厢为金属', '车厢内外', '配备粪便']) {
    await block(item).getByRole('radio', { name: '是' }).click()
    await takePhoto(item, item === '配备粪便' ? '拍照' : undefined)
  }
  await sign()
}

/** The first official who opens an audit in a county has to name its filing authority. */
export async function nameRecorder(): Promise<void> {
  await page.getByRole('dialog').getByLabelText('备案机关').fill('青河县农业农村局')
  await button('确 定').click()
  await expect.element(button('确 定')).not.toBeInTheDocument()
}

export async function scan(code: string): Promise<void> {
  await button('扫码').click()
  await typeCode(code)
}

export async function scanCertificate(code: string): Promise<void> {
  await button('点击扫描检疫合格证').click()
  await typeCode(code)
}

/** Takes a trip from an issued certificate, and chooses the areas, which its code doesn't tell. */
export async function fillTrip(certificate: string): Promise<void> {
  await scanCertificate(`https://example.org/${certificate}`)
  await button('立即填入').click()
  await pick('检疫地区', '青林省', '安宁市', '青河县')
  await pick('乡镇', '青山乡')
  await pick('到达地点', '青林省', '安宁市', '青河县')
}

export async function photographTrip(): Promise<void> {
  for (const name of ['车辆照片（正面）', '车辆照片（侧面）', '清洗消毒情况', '检疫证照片']) await takePhoto(name)
}
