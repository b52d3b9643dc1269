import { beforeEach, describe, expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { addRoutes, defineScreen, findView, network, openView } from '#platform'
import { arrived, breakServer, logIn, startClient } from '#tests/client'
import { button, listed, said, sign, tab } from '#tests/user'
import { objectionTo, ofSlaughterhouse, ofTracedObject } from './batches'

const rows = listed.getByRole('button', { name: '录入' })
const extrasOf = (id: Parameters<typeof findView>[0]) => expect.poll(() => findView(id)?.extras)

const empty = async () => ({ default: defineScreen(() => () => null) })

const one = { fzzw_guid: 'a', jiance_organ_guid: 'lab', cp_guid: 'unit', cp_name: '王家湾', cp_type_name: '养殖场' }

test.each([
  ['none', [], '请先选择检测任务'],
  ['one without a laboratory', [{ ...one, jiance_organ_guid: null }], '请先选择检测任务'],
  ['a hundred', Array(100).fill(one), undefined],
  ['one more', Array(101).fill(one), '检测任务数量应小于100'],
  ['two laboratories', [one, { ...one, jiance_organ_guid: 'b', cp_guid: 'b' }], '同批次检测报告的检测实验室应该相同'],
  ['two units', [one, { ...one, cp_guid: 'b' }], '同批次检测报告的被抽检单位应该相同'],
])('one report for samplings: %s', (_case, tests, objection) => {
  expect(objectionTo(tests, ofSlaughterhouse)).toBe(objection)
})

test.each([
  [{ cp_guid: 'b' }, undefined],
  [{ cp_name: 'b' }, '同批次检测报告的被抽检对象应该相同'],
  [{ cp_name: 'b', cp_type_name: 'b' }, '同批次检测报告的被抽检对象类型应该相同'],
])('one report for traced objects that differ by %o', (other, objection) => {
  expect(objectionTo([one, { ...one, ...other }], ofTracedObject)).toBe(objection)
})

describe('on the screen', () => {
  beforeEach(async () => {
    await startClient()
    await logIn('qov')
  })

  test.each([
    [
      'fzzw_list_main',
      'fzzw_choujian_record',
      /检测中5100270001.*宰 60 头，抽 5 头，检 2 个样品血液\(混合样\) \| 青河/,
      '荧光PCR',
    ],
    ['fzzw_list_main', 'cdjy_dycj_record', /检测中调 40 头，检 5 头口鼻拭子 \| 青河/, '40 头'],
    ['fzzw_list_main', 'jccj_record', /检测中监测 \| 养殖场 \| 生猪检 5 头/, '监测'],
    ['fzzw_list_cdjy_zzj_main', 'cdjy_zzj_record', /监督所检疫 40 头刘官医/, '40 头'],
    ['fzzw_list_record_main', 'fzzw_zzj_record', /监督所检疫 80 头刘官医/, '80 头'],
    ['fzzw_list_whh_main', 'whh_record', /深埋 \| 生猪处 3 头刘官医/, '深埋'],
  ] as const)('%s lists %s, and a row opens its record', async (frame, data_title, row, detail) => {
    await openView(`pages/qov/${frame}`, { extras: { title: '记录', data_title } })
    await expect.element(rows.first()).toHaveTextContent(row)
    await rows.first().click()
    await expect.element(page.getByRole('definition').getByText(detail, { exact: true })).toBeVisible()
  })

  test.each([
    ['fzzw_choujian_record', 'fzzw_cj_form', { param_fzzw_guid: 'sampling-1', title: '非洲猪瘟抽检' }],
    ['cdjy_dycj_record', 'fzzw_cdjy_dycj_form', { data_title: 'cdjy_dycj_tofinish', action: 'change' }],
    ['jccj_record', 'fzzw_jccj_form', { fzzw_guid: 'trace-test-1', data_title: 'jccj_tofinish' }],
  ] as const)(
    'what is still tested of %s is read, and finished once there is a form',
    async (data_title, form, extras) => {
      const show = async () => {
        const list = await openView('pages/qov/fzzw_list_main', { extras: { data_title } })
        await tab('检测中').click()
        return list
      }
      const list = await show()
      await rows.first().click()
      await expect.element(page.getByRole('definition').first()).toBeVisible()
      expect(findView(form)).toBeUndefined()
      list?.close()

      addRoutes({ [`pages/qov/${form}`]: empty })
      await show()
      await rows.first().click()
      await extrasOf(form).toMatchObject(extras)
    },
  )

  test('ticked samplings go into one report, and ticks outlast a refusal and a pause', async () => {
    addRoutes({ 'pages/qov/fzzw_muti_choujian': empty })
    await openView('pages/qov/fzzw_list_main', { extras: { data_title: 'fzzw_choujian_tofinish' } })
    await said('共 4 条')
    await button('批量').click()
    for (const place of [1, 0, 3]) await rows.nth(place).click()
    await button('填写检测报告').click()
    await said('同批次检测报告的检测实验室应该相同')
    await page.getByRole('alertdialog').getByRole('button').click()
    await button('取消').click()
    await button('批量').click()
    await rows.nth(3).click()
    await button('填写检测报告').click()
    await extrasOf('fzzw_muti_choujian').toEqual({
      fzzw_guids: 'sampling-1,sampling-2',
      quarantine_no: '5100270001,5100270002',
      jiance_organ_guid: 'lab-01,lab-01',
      cp_guid: 'plant-01',
    })
  })

  test.each([
    ['cdj', '调运检测', '共 0 条'],
    ['tzj', '批次抽检', '共 2 条'],
  ] as const)('today of %s begins with the symptom checks, beside %s', async (place, other, total) => {
    await openView(`pages/qov/fzzw_list_${place}_main`, { extras: { data_title: 'SC' } })
    await expect.element(rows.first()).toHaveTextContent(/检疫 \d+ 头/)
    await said('共 2 条')
    await tab(other).click()
    await expect.element(listed).not.toHaveTextContent(/检疫 \d+ 头/)
    await said(total)
  })

  test("today's records are only those of today", async () => {
    await openView('pages/qov/fzzw_list_qtj_main', { extras: { title: '其他检', data_title: 'SC' } })
    await said('共 2 条')
    const box = page.getByPlaceholder('被抽检对象名称')
    await box.fill('没有')
    await said('共 0 条')
    network.change(false)
    await box.fill('没有了')
    await said('网络无连接，暂时无法搜索！')
    await expect.element(box).toHaveValue('没有')
    network.change(true)
    await tab('无害化处理').click()
    await said('共 2 条')
  })

  test('a self-test is passed with a signature, which a failure does not lose', async () => {
    const AUDIT = '/api/QOV/PostAuditFZZWZJ'
    const dismiss = () => page.getByRole('alertdialog').getByRole('button').last().click()
    await openView('pages/qov/fzzw_list_zj_main', { extras: { data_title: 'fzzw_zijian_toaudit' } })
    await said('共 3 条')
    await rows.first().click()
    await button('审核通过').click()
    await said('请官方兽医签字！')
    await dismiss()
    await sign()
    await breakServer({ path: AUDIT, status: 500, times: 1 })
    await button('审核通过').click()
    await button('是').click()
    await button('知道了').click()
    await button('审核通过').click()
    await button('是').click()
    await said('共 2 条')
    expect(Object.fromEntries((await arrived(AUDIT)).at(-1)?.values ?? [])).toMatchObject({
      second_sign_name: '关卡长',
      second_sign_base64: expect.stringContaining('base64,'),
    })
    await openView('pages/qov/fzzw_list_main', { extras: { data_title: 'fzzw_zijian_record' } })
    await expect.element(rows.filter({ hasText: /关卡长.* 审核/ })).toBeVisible()
  })

  test('every tap on the mask of an example is told to its opener', async () => {
    const form = await openView('pages/qov/fzzw_form')
    let taps = 0
    form?.functions({ hideQuery: () => taps++ })
    await form?.open('pages/qov/fzzw_form_example', { overlay: true })
    await button('关闭示例').click()
    await button('关闭示例').click()
    expect(taps).toBe(2)
  })
})
