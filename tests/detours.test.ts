import { expect, test } from 'vitest'
import { settled } from './everyScreen/look'
import { complete, readyFor, send } from './forms/driver'
import type { Wishes } from './forms/fill'
import { differences, type Sent, sentTo } from './forms/sent'
import { scanVaccine } from './steps/farmForm'

// What is sent is what stands in the form: a wrong choice that was corrected leaves nothing behind.

interface Detour {
  form: string
  /** What is entered first, and what then takes its place; everything else is filled both times. */
  wrong: Wishes
  right: Wishes
  /** What else is done for the wrong choice. */
  and?: () => Promise<unknown>
}

const detours: Record<string, Detour> = {
  'the type of a counterpart': {
    form: 'pages/cp_luru_form',
    wrong: { 监管对象类型: '规模养殖/养殖场' },
    right: { 监管对象类型: '兽药饲料经营/兽药经营企业' },
  },
  'the vaccine of an immunisation': {
    form: 'pages/mianyi_form_detail',
    wrong: { 疫苗名称: '', 生产厂家: '', 批次号: '' },
    and: () => scanVaccine('810010010000000000000007'),
    right: { 疫苗名称: '猪口蹄疫O型灭活疫苗' },
  },
}

test.for(Object.entries(detours))('%s', async ([, { form: name, wrong, right, and }]) => {
  async function sentBy(...ways: Wishes[]): Promise<Sent | undefined> {
    const form = await readyFor(name)
    await form.open()
    for (const way of ways) {
      await complete({ ...form, wishes: { ...form.wishes, ...way } })
      if (way === wrong) await and?.()
      await settled()
    }
    const said = await send(form)
    const sent = await sentTo(form.to)
    expect(sent, said.join()).toBeDefined()
    return sent
  }
  const straight = await sentBy(right)
  expect(differences(straight, await sentBy(wrong, right))).toEqual([])
})
