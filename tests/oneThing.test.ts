import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { openView } from '#platform'
import { restartClient } from './client'
import { beginAs, complete, openerOf, type Ready, readyFor, send } from './forms/driver'
import { differences, type Sent, sentTo } from './forms/sent'
import { forms } from './forms/table'
import { button, input, pick, sees, takePhoto } from './user'

// A record is about one thing: whoever turns from one farm, lorry, batch or certificate to the next sends for the second
// what he would have sent without the first.

async function sentBy(form: Ready): Promise<Sent | undefined> {
  const said = await send(form)
  const sent = await sentTo(form.to)
  expect(sent, said.join()).toBeDefined()
  return sent
}

const ways = Object.entries(forms).flatMap(([name, { about = {} }]) =>
  Object.entries(about).map(([field, things]) => [name, field, ...things] as const),
)

test.for(ways)('%s: another %s in the open form', async ([name, field, first, next]) => {
  async function begin(): Promise<[form: Ready, nameIt: (thing: string) => Ready]> {
    const form = await readyFor(name)
    await form.open()
    return [form, thing => ({ ...form, wishes: { ...form.wishes, ...form.stays, [field]: thing } })]
  }
  const [calm, nameCalm] = await begin()
  await complete(nameCalm(next))
  const straight = await sentBy(calm)

  const [form, nameIt] = await begin()
  await complete(nameIt(first), { of: 'first', contrary: true })
  await complete(nameIt(next), { of: 'next' })
  expect(differences(straight, await sentBy(form))).toEqual([])
})

test.for(Object.keys(forms).filter(name => forms[name]?.next))('%s: opened for another one', async name => {
  const calm = await readyFor(name)
  await (await openerOf(name, calm.next))()
  await complete(calm)
  const straight = await sentBy(calm)

  const form = await readyFor(name)
  await form.open()
  await complete(form, { of: 'first', contrary: true })
  await restartClient()
  await (await openerOf(name, form.next))()
  await complete(form, { of: 'next' })
  expect(differences(straight, await sentBy(form))).toEqual([])
})

test.for([
  ['pages/jy_shenbao_form2', '动物现场照片'],
  ['pages/jy_shenbao_form_fzzw', '采样照片'],
] as const)('%s: a farm’s pictures are its own after its animals were put right', async ([address, photos]) => {
  async function chooseFarm(name: string): Promise<void> {
    await input('选择养殖户').click()
    await page.getByRole('radio', { name }).click()
    await button('确定').click()
  }
  await beginAs('mnt')
  await openView(address)
  await pick('动物种类', '动物', '猪', '仔猪')
  await chooseFarm('王家湾生猪养殖场')
  await takePhoto(photos, photos === '采样照片' ? '拍照' : undefined)
  await page.getByLabelText('动物种类').click()
  await page.getByRole('tab', { name: '猪', exact: true }).click()
  for (const name of ['牛', '黄牛']) await page.getByRole('menuitemradio', { name, exact: true }).click()
  await button('更正本单').click()
  await chooseFarm('青山牛场')
  await sees('本单的养殖户是王家湾生猪养殖场，现在是青山牛场。')
})
