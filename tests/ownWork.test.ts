import { expect, test } from 'vitest'
import { page, userEvent } from 'vitest/browser'
import { app, ask, getState, setState } from '#requests'
import { breakServer, logIn, photograph, startClient } from './client'
import { isAsking, onScreen, settled, watchLoads } from './everyScreen/look'
import { openView } from './unchecked'
import { button } from './user'

// What is kept on the phone belongs to one user, at one farm or plant: A leaves work, B logs in, A comes back.

interface Form {
  users: readonly [one: string, other: string]
  extras?: object
  /** What the form needs to know before it opens. */
  prepare?: () => Promise<object | undefined>
  /** Where a record is about a farm or plant, another one at which the user may work. */
  elsewhere?: string
}

/** Changes to another farm or plant, as the choosers do. */
const moveTo = (place = ''): void => setState({ ...getState(), cp_guid: place, farm_guid: place })

/** It keeps pigs as well. */
const elsewhere = 'farm-04'
const farmers = ['met', 'metsy'] as const
const officials = ['mnt', 'xzzr'] as const
const vaccinators = ['ym', 'mnt'] as const
const inspection = (task: number, work_type: number) => ({
  task_table_info: {
    ...{ task_guid: `task-${task}`, task_work_guid: `task-${task}-1`, check_table_id: 'table-short' },
    ...{ work_type, check_state: 0, is_last: 0 },
  },
})
const slaughterhouse = { users: ['tz', 'multi2'], elsewhere: 'plant-02' } as const

/** Every form that keeps a draft. */
const forms: Record<string, Form> = {
  'pages/jy_shenbao_form': { users: farmers, elsewhere },
  'pages/whh_form': { users: farmers, elsewhere },
  'pages/yzda_bxba_form': { users: farmers, elsewhere },
  'pages/feedback_form': { users: farmers, elsewhere },
  'pages/feedback_detail': { users: farmers, extras: { feedback_id: 'feedback-1' } },
  'pages/yzzx_gqxx_form': { users: farmers },
  'pages/yzzx_gqxx_reply': { users: farmers, extras: { data_id: 'trade-1' } },
  'pages/jy_shenbao_form2': { users: officials },
  'pages/jy_shenbao_form_detail': {
    users: officials,
    extras: { shenbao_guid: 'shenbao-25', data_title: 'to_jianyi' },
  },
  'pages/jy_chuzheng_form': {
    users: officials,
    prepare: async () => ({ data: (await ask(app.GetShenbaoInfoList2, ['1']))?.list.slice(0, 1) }),
  },
  'pages/richang_form': { users: officials, extras: inspection(4, 1) },
  'pages/zhijian_yzc_form': { users: officials, extras: inspection(2, 2) },
  'pages/cp_luru_form': { users: officials },
  'pages/cp_luru_form_jjr': { users: officials },
  'pages/cp_luru_form_jjr(new)': { users: officials },
  'pages/cp_luru_form_sy': { users: officials },
  'pages/clba_form': { users: ['truck', 'mnt'] },
  'pages/clba_ksxc': {
    users: ['truck', 'mnt'],
    async prepare() {
      const list = [{ truck_guid: 'truck-01', truck_no: '青A10001' }]
      await breakServer({ path: '/api/Truck/GetTruckList', body: JSON.stringify({ list }) })
      return undefined
    },
  },
  'pages/qov/fzzw_glfy_form': { users: ['qov', 'mnt'] },
  'tzpages/jinchang_form': slaughterhouse,
  'tzpages/xiaodu_form': slaughterhouse,
  'pages/mianyi_form_detail(fyy)': {
    users: vaccinators,
    extras: { type: 'add', data_id: JSON.stringify({ cp_guid: 'farm-05', cp_name: '石桥羊场' }) },
  },
  'pages/mianyi_form_detail(fyy)_offline': { users: vaccinators },
}

const TYPED =
  ':is(input:not([type=file], [type=search], [type=radio], [type=checkbox]), textarea):not([readonly], :disabled)'

const firstField = () => onScreen(TYPED)[0] as HTMLInputElement | undefined
const photos = () => onScreen('.photo:not(.photo-add)').length

/** The form's first text; where nothing is typed, how many pictures it has. */
const entered = (): string => firstField()?.value ?? `${photos()} pictures`

async function enter(text: string): Promise<void> {
  const field = firstField()
  if (field) return page.elementLocator(field).fill(text)
  const before = photos()
  await button('添加照片').click()
  await settled()
  if (button('拍照').query()) await button('拍照').click()
  await userEvent.upload(page.getByTestId('picture'), await photograph())
  await expect.poll(photos).toBe(before + 1)
}

test.for(Object.entries(forms))('%s', async ([address, { users, extras, prepare, elsewhere }]) => {
  const [one, other] = users
  watchLoads()
  await startClient()

  /** Opens the form, takes what it offers, and leaves something of one's own; answers what that is. */
  async function work(text: string, before: { finds?: string; lacks?: string } = {}): Promise<string> {
    const view = await openView(address, { extras: { ...extras, ...(await prepare?.()) } })
    await settled()
    while (isAsking()) {
      await page.getByRole('button', { name: /^(是|确定)$/ }).click()
      await settled()
    }
    if (before.finds) await expect.poll(entered).toBe(before.finds)
    expect(entered()).not.toBe(before.lacks)
    await enter(text)
    const left = entered()
    view?.close()
    return left
  }

  await logIn(one)
  const first = await work('11')
  await logIn(other)
  await work('22', { lacks: first })
  await logIn(one)
  const second = await work('33', { finds: first })
  if (!elsewhere) return

  const { cp_guid } = getState()
  moveTo(elsewhere)
  await work('44', { lacks: second })
  moveTo(cp_guid)
  await work('55', { finds: second })
})
