import { Cell } from 'vant'
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { areTaken, PhotoBlocks, photoStrip } from '#blocks/photos'
import { addRoutes, defineScreen, openView } from '#platform'
import { startClient } from '#tests/client'
import { button, isHeldUpBy } from '#tests/user'
import { type Check, FoldingGroup, FormPage, nothingKept, required, ShownField, TextField, together } from '..'

const photos = photoStrip('现场照片', { required: true })
const fails = () => true
const away = () => <div style="height: 1000px" />

test.for<[what: string, check: Check, message: string]>([
  ['编号', required, '编号 不允许为空'],
  ['数量', [fails, '数量不能大于存栏数量'], '数量不能大于存栏数量'],
  ['数量', together([fails, '* 数量 不能为空！'], [fails, '* 请选择 现场照片！']), '数量 不能为空'],
  ['现场照片', areTaken(() => photos), '现场照片 不允许为空'],
  [
    '现场照片',
    together(
      areTaken(
        () => photos,
        () => '请拍照后上传',
      ),
    ),
    '请拍照后上传',
  ],
  ['点击查看档案', [fails, '档案还未查看', undefined, () => '点击查看档案'], '档案还未查看'],
])('%s comes into view when it holds the form up', async ([what, check, message]) => {
  const screen = defineScreen(() => () => (
    <FormPage form={{ draft: nothingKept, checks: [check], send: async () => undefined }}>
      <ShownField label="存栏：" value="7" />
      <Cell title="点击查看档案" isLink />
      {away()}
      <FoldingGroup title="证明">
        <TextField label="编号：" required />
        <TextField label="数量：" />
      </FoldingGroup>
      {away()}
      <PhotoBlocks set={photos} />
      {away()}
    </FormPage>
  ))
  addRoutes({ 'pages/test_form': async () => ({ default: screen }) })
  await startClient()
  await openView('pages/test_form')
  await button('证明').click()
  await isHeldUpBy(message)
  await expect.element(page.getByText(what).first()).toBeInViewport()
})
