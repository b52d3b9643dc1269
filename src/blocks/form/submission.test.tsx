import { beforeEach, expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { reactive } from 'vue'
import { newPhotoSet, PhotoBlocks, showBlocks, useBlocks } from '#blocks/photos'
import { addRoutes, defineScreen, openView, position } from '#platform'
import { app, aside } from '#requests'
import { breakServer, logIn, standAt, startClient } from '#tests/client'
import { button, dismiss, isHeldUpBy } from '#tests/user'
import { choicesOf, FormPage, nothingKept, OptionField, PickField, TextField } from '.'

/** An option list of three methods. */
const METHODS = 33
const LISTS = ['/api/Kestrav/GetOption', '/api/Base/GetPhotosConfig']

beforeEach(async () => {
  await startClient()
  await logIn('met')
})

const kinds = choicesOf('猪', '牛')

async function openForm(): Promise<void> {
  const screen = defineScreen(() => {
    const record = reactive({ kind: '', tag: '', method: '', photos: newPhotoSet() })
    const blocks = useBlocks(
      ask => ask(app.GetPhotosConfig1, ['', 'chuzheng'], aside),
      found => showBlocks(record.photos, found),
    )
    void blocks.load()
    const form = {
      draft: nothingKept,
      confirm: false as const,
      // A server says no with many a status.
      send: async () => ({ status: -5, msg: `种类：${record.kind}，耳标：${record.tag}，方法：${record.method}` }),
    }
    return () => (
      <FormPage form={form}>
        <PickField label="种类" choices={kinds} v-model={record.kind} />
        <TextField label="耳标" v-model={record.tag} />
        <OptionField label="方法" list={METHODS} preselect v-model={record.method} />
        <PhotoBlocks set={record.photos} />
      </FormPage>
    )
  })
  addRoutes({ 'pages/test_form': async () => ({ default: screen }) })
  await openView('pages/test_form')
}

const tag = page.getByLabelText('耳标')
const photos = page.getByRole('region').first()

test('a record waits for what it needs, and a no reaches the user with the words of the server', async () => {
  // They fail when the form opens, and again when it is sent.
  await breakServer(...LISTS.map(path => ({ path, status: 500, times: 2 })))
  await openForm()
  await dismiss('error500')
  await isHeldUpBy('表单数据未能全部加载')
  await expect.element(photos).not.toBeInTheDocument()
  await tag.fill('7')
  // Nobody has seen the pictures that are asked for.
  await isHeldUpBy('表单内容已加载完整')
  await expect.element(photos).toBeVisible()
  await isHeldUpBy('种类：，耳标：7，方法：肌肉注射')
  await expect.element(button('提交')).toBeEnabled()
})

test('a form that stays open rests after a success, or a second tap would find it empty', async () => {
  const record = reactive({ tag: '' })
  const form = {
    draft: nothingKept,
    confirm: false as const,
    stays: true,
    send: async () => 'sent',
    after: () => (record.tag = ''),
  }
  const screen = defineScreen(() => () => (
    <FormPage form={{ ...form, stored: () => true }}>
      <TextField label="耳标" required v-model={record.tag} />
    </FormPage>
  ))
  addRoutes({ 'pages/test_staying': async () => ({ default: screen }) })
  await openView('pages/test_staying')
  await tag.fill('1')
  const submit = button('提交').element() as HTMLElement
  submit.click()
  await expect.element(tag).toHaveValue('')
  submit.click()
  await isHeldUpBy('耳标')
})

test('a record has its place, even if the phone tells it only after the tap', async () => {
  const send = vi.fn().mockResolvedValue({ status: 1 })
  const screen = defineScreen(() => () => <FormPage form={{ draft: nothingKept, send }} />)
  addRoutes({ 'pages/test_placed': async () => ({ default: screen }) })
  await openView('pages/test_placed')
  position.known = undefined
  await button('提交').click()
  await expect.element(button('是')).toBeVisible()
  standAt({ longitude: '104.000000', latitude: '30.000000', address: '场里' })
  await button('是').click()
  await expect.poll(() => send.mock.calls[0]?.[1]).toMatchObject({ longitude: '104.000000', latitude: '30.000000' })
})
