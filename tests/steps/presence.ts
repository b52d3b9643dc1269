import { page } from 'vitest/browser'
import { typeCode } from '#tests/user'
/** Proves the presence at a counterpart by the code at its gate. */
export async function scanGate(code: string): Promise<void> {
  await page.getByRole('button', { name: '二维码扫描' }).click()
  await typeCode(code)
}
