import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { openView } from '#platform'
import { app, ask } from '#requests'
import { logIn } from '#tests/client'
import { beginAs, file, readyFor } from '#tests/forms/driver'
import { answering, fillForm, sendForm } from '#tests/forms/fill'
import { button, input, readPart } from '#tests/user'

// What a stored declaration says in a way of its own, and what becomes of that when it is changed.

const forms = {
  met: (shenbao_id: string) => openView('pages/jy_shenbao_form', { extras: { shenbao_id } }),
  mnt: (shenbao_guid: string) => openView('pages/jy_shenbao_form2', { extras: { shenbao_guid } }),
}

const stored = (shenbao_guid: string) => ask(app.GetShenbaoInfoDetail2, [shenbao_guid, ''])

async function send(wishes = {}): Promise<void> {
  await fillForm({ 启运时间: '今天', ...wishes }, { only: true })
  await sendForm()
}

test.for(['met', 'mnt'] as const)('%s types another destination than the stored slaughterhouse', async who => {
  await beginAs(who)
  const [, plant = ''] = (await stored('shenbao-5'))?.daoda?.split(' ') ?? []
  await answering(forms[who]('shenbao-5'))
  await expect.element(input('填写具体地址')).toHaveValue(plant)
  await send({ 具体地址: '东街1号' })
  expect(await stored('shenbao-5')).toMatchObject({ daoda: '青林省,安宁市,青河县 东街1号', des_guid: '' })
})

test('ear tags that the farm has picked and those that an official has typed stay beside each other', async () => {
  await beginAs('met')
  await answering(forms.met('shenbao-1'))
  await input('点击选择耳标').click()
  for (const tag of ['151012300001002', '151012300001003']) await page.getByLabelText(tag).click()
  await button('确认').click()
  await send()
  const picked = { ernos: '151012300001002,151012300001003' }
  expect(await stored('shenbao-1')).toMatchObject({ ...picked, erbiaonos: '' })

  await logIn('mnt')
  await answering(openView('pages/jy_shenbao_form_detail', { extras: { shenbao_guid: 'shenbao-1' } }))
  expect(await readPart('检疫申报资料')).toMatchObject({ 耳标号: picked.ernos })
  await answering(forms.mnt('shenbao-1'))
  await expect.element(page.getByLabelText('耳标号')).toHaveValue('')
  await button('耳标编辑器').click()
  await input('5位数字').fill('00001')
  await input('3位数字').fill('009')
  await button('确定').click()
  await send()
  const both = { ...picked, erbiaonos: '151012300001009' }
  expect(await stored('shenbao-1')).toMatchObject(both)

  await logIn('met')
  await answering(forms.met('shenbao-1'))
  await expect.element(input('点击选择耳标')).toHaveValue('151012300001002 等 2 条')
  await send({ 备注: '改过' })
  expect(await stored('shenbao-1')).toMatchObject({ ...both, remark: '改过' })

  await logIn('mnt')
  await answering(forms.mnt('shenbao-1'))
  await fillForm({ 养殖户: '白水种猪场' }, { only: true })
  await fillForm({ 启运时间: '今天' })
  await sendForm()
  expect(await stored('shenbao-1')).toMatchObject({ cp_name: '白水种猪场', ernos: '', ernos_handled: '' })
})

test('a refused declaration is corrected and awaits its acceptance anew; one that was deleted stays so', async () => {
  const rows = async (filter: string) => (await ask(app.GetShenbaoInfoList2, [filter, '', 500]))?.list ?? []
  await beginAs('mnt')
  const [refused] = (await rows('-3')) as [app.DeclarationRow]
  expect(await rows('to_update')).toContainEqual(refused)
  await answering(forms.mnt(refused.shenbao_guid))
  await send()
  expect(await stored(refused.shenbao_guid)).toMatchObject({ audit_state: 5, shouli_statename: '' })

  const before = await rows('')
  const [deleted] = (await rows('5')) as [app.DeclarationRow]
  await answering(forms.mnt(deleted.shenbao_guid))
  await fillForm({ 启运时间: '今天' }, { only: true })
  await ask(app.GetDelShenbaoInfo, [deleted.shenbao_guid])
  expect(await sendForm()).toContain('此申报单不存在！')
  expect(await rows('')).toHaveLength(before.length - 1)
})

test('animals that the farm does not usually keep are listed as what they are', async () => {
  await file({ ...(await readyFor('pages/jy_shenbao_form')), wishes: { 动物种类: '动物/羊/山羊' } })
  const [row] = (await ask(app.GetShenbaoInfoList, ['', 1, 1, 'farm-01'])) ?? []
  expect(row).toMatchObject({ zhonglei: '羊', big_zhonglei: '羊', zhonglei_unit: '只' })
})

test('a sampling sheet that is taken out again takes its test along', async () => {
  await file(await readyFor('pages/jy_shenbao_form'))
  const [{ shenbao_guid }] = (await ask(app.GetShenbaoInfoList, ['', 1, 1, 'farm-01'])) as [app.DeclarationRow]
  expect((await stored(shenbao_guid))?.fzzw_sysno).toBeTruthy()
  await answering(forms.met(shenbao_guid))
  await button('清空采样单：').click()
  await send()
  expect((await stored(shenbao_guid))?.fzzw_sysno).toBeFalsy()
})
