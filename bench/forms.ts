import { type Address, isWaiting, openLink, openView, type View } from '#platform'
import { app, ask } from '#requests'
import { logIn } from './measure'

type Open = () => Promise<View | undefined>

const plain = (...addresses: Address[]): Open[] => addresses.map(address => () => openLink({ address }))
const work = (task: number, work_type: number, check_state = 0) => {
  const keys = { task_guid: `task-${task}`, task_work_guid: `task-${task}-1`, check_table_id: 'table-short' }
  return { extras: { task_table_info: { ...keys, work_type, check_state, is_last: 0 } } }
}
const processing = (shenbao_guid: string, data_title: string) => () =>
  openView('pages/jy_shenbao_form_detail', { extras: { shenbao_guid, data_title } })
const audit = (truck_guid: string) => () =>
  openView('pages/clba_detail_audit', { extras: { truck_guid, imei: 'null', truck_black: '' } })
const issuing = (data?: app.DeclarationRow[]) => () => openView('pages/jy_chuzheng_form', { extras: { data } })

const DELIVERY = { OutDid: 'YM-4-1', OutNo: '4', OutDate: '2024-05-01', OutEnterName: '县疫控中心' }
const VACCINE = { ...DELIVERY, OutQty: 10, Unit: '瓶', illname: '口蹄疫苗' }
const EAR_TAGS = { ...DELIVERY, MainCode: '1510100', BeginCode: '00001001', EndCode: '00001050' }

/** The client's forms, under an account that fills them in. */
const FORMS: Record<string, () => Open[] | Promise<Open[]>> = {
  met: () => [
    ...plain('pages/jy_shenbao_form', 'pages/feedback_form', 'pages/yzzx_gqxx_form', 'pages/yzda_bxba_form'),
    ...plain('pages/user-Editpwd', 'pages/user-Edittel', 'pages/user-Register'),
    ...plain('pages/lanshe_add_form', 'pages/lanshe_change_form', 'pages/mianyi_form_detail', 'pages/whh_form'),
    ...plain('pages/xdlr_form', 'pages/zllr_form', 'pages/scjllr_form', 'pages/slTjjgl_form', 'pages/sygl_form'),
    ...plain('pages/caigou_form', 'pages/caiyinzhong_form', 'pages/erbiao_luru_form'),
    () => openView('pages/caigou_form_fyym', { extras: { res: JSON.stringify(VACCINE) } }),
    () => openView('pages/erbiao_luru_form_fyym', { extras: { delivery: EAR_TAGS } }),
    () => openView('pages/yzzx_gqxx_reply', { extras: { data_id: 'trade-1' } }),
  ],
  mnt: async () => [
    ...plain('pages/jy_shenbao_form2', 'pages/jy_shenbao_form_fzzw', 'pages/clba_form'),
    ...plain('pages/cp_luru_form', 'pages/cp_luru_form_sy', 'pages/cp_luru_form_syh'),
    ...plain('pages/cp_luru_form_jjr', 'pages/cp_luru_form_jjr(new)'),
    ...plain('pages/cp_luru_form_jjr_register', 'pages/cp_luru_form_chezhu_register'),
    () => openView('pages/cp_license_form', { extras: { data_id: 'farm-01' } }),
    processing('shenbao-1', 'to_shouli'),
    processing('shenbao-25', 'to_jianyi'),
    processing('shenbao-44', 'a_audit'),
    issuing((await ask(app.GetShenbaoInfoList2, ['1']))?.list.slice(0, 1)),
    () => openView('pages/jy_luodi_detail_form', { extras: { data_id: '5101001235' } }),
    audit('truck-05'),
    audit('truck-09'),
    () => openView('pages/richang_form', work(4, 1)),
    () => openView('pages/richang_form_detail_dchc', work(5, 1, 1)),
    () => openView('pages/zhijian_yzc_form', work(2, 2)),
    () => openView('pages/change_state_form1', work(4, 5)),
    () => openView('pages/change_state_form', { extras: { cpguid: 'farm-01', cpstate: 1 } }),
  ],
  truck: () => plain('pages/clba_ksxc'),
  qov: () => plain('pages/qov/fzzw_glfy_form', 'pages/qov/form_rizhi'),
  tz: () => [
    ...plain('tzpages/jinchang_form', 'tzpages/rppzjc_form', 'tzpages/xiaodu_form'),
    ...plain('tzpages/realcunlan_form', 'tzpages/form_dddba'),
  ],
  ym: () => [
    ...plain('pages/mianyi_form_detail(fyy)_offline'),
    () =>
      openView('pages/mianyi_form_detail(fyy)', {
        extras: { type: 'add', data_id: JSON.stringify({ cp_guid: 'farm-05' }) },
      }),
  ],
  fw: () => [
    ...plain('pages/fw/fwck_form_zj'),
    () => openView('pages/fw/fwbs_rk_form', { extras: { data_title: 'add' } }),
  ],
  fwsj: () => [() => openView('pages/fw/fwbs_dqz_form', { extras: { action: 'change', shouji_id: 4 } })],
  fwyz: () => plain('pages/fw/fwht'),
}

export const onTop = <Found extends Element>(selector: string): Found[] => [
  ...([...document.querySelectorAll('.view')].at(-1)?.querySelectorAll<Found>(selector) ?? []),
]

/** Until its fields stand and nothing is waited for, with the stand-in's time for the replies. */
async function drawn(open: Open): Promise<View> {
  const view = await open()
  const end = performance.now() + 10_000
  while (!view || isWaiting() || !onTop('.van-field').length) {
    if (performance.now() > end) throw new Error(`${view?.address} shows no field`)
    await new Promise(resolve => setTimeout(resolve))
  }
  document.body.getBoundingClientRect()
  return view
}

/** The figures that are taken of each form, by its address; the greatest where an address has several. */
export async function ofEveryForm(
  take: (open: () => Promise<View>) => Promise<number[]>,
): Promise<Map<string, number>> {
  const figures = new Map<string, number>()
  for (const [account, forms] of Object.entries(FORMS)) {
    await logIn(account)
    for (const open of await forms()) {
      let address = ''
      const taken = await take(async () => {
        const view = await drawn(open)
        address = view.address
        return view
      })
      for (const figure of taken) figures.set(address, Math.max(figure, figures.get(address) ?? 0))
      const said = document.querySelector('.dialog')?.textContent
      if (said) throw new Error(`${address} says ${said}`)
    }
  }
  return figures
}
