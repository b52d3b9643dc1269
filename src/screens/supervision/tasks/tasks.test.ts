import { beforeEach, expect, onTestFinished, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { today } from '#blocks/dates'
import { network, storage } from '#platform'
import { updateSettings, updateState } from '#requests'
import { arrived, breakServer, lastSent, logIn, restartClient, standAt, startClient } from '#tests/client'
import { settled } from '#tests/everyScreen/look'
import { answering, fillForm, sendForm } from '#tests/forms/fill'
import { forgetDrafts } from '#tests/steps/checkTable'
import { scanGate } from '#tests/steps/presence'
import { call, findView, openView } from '#tests/unchecked'
import { addPhoto, block, button, confirmed, dismiss, goBack, listed, pick, sees, sign } from '#tests/user'
import { instantScreen, plannedScreen } from './workScreens'

const GATE = { longitude: '104.068954', latitude: '30.673692', address: '门口' }

const work = (name: string) => page.getByRole('button', { name })
const openTask = (task: number, cp_guid: string, data_title = 'tobe') =>
  openView('pages/JC_begin', { extras: { data_id: `task-${task}`, cp_guid, data_title } })

async function refuses(message: string): Promise<void> {
  await button('提交').click()
  await sees(message)
}

async function signAll(): Promise<void> {
  await pick('同行人员', '苏监督')
  for (let box = 0; box < 3; box++) await sign()
}

beforeEach(async () => {
  await startClient()
  await logIn('mnt')
})

test('what a work item opens', () => {
  const cases = [
    // Type, state, whether the user operates; on the page of a task, on that of an instant check.
    [1, 0, 1, 'richang_form', 'richang_form'],
    ['1', '0', '0', 'chose_tb_preview', 'richang_form'],
    [1, 1, undefined, 'richang_form_detail2', 'richang_form_detail2'],
    [2, 0, undefined, undefined, 'zhijian_yzc_form'],
    [3, 0, 0, 'zhijian_form_preview', 'zhijian_yzc_form'],
    [4, 1, 1, undefined, 'files_form'],
    [5, 0, 0, 'no preview', 'change_state_form1'],
    [5, 2, 1, undefined, undefined],
    [6, 0, 1, undefined, undefined],
  ] as const
  for (const [work_type, check_state, is_oper, ...screens] of cases) {
    const item = { work_type, check_state }
    expect([plannedScreen(item, is_oper), instantScreen(item)].map(to => to?.replace('pages/', ''))).toEqual(screens)
  }
})

test('no form opens without the right code, a position, and being near', async () => {
  standAt()
  await openTask(1, 'farm-01')
  await sees('获取百度定位位置信息失败')
  await scanGate('5101001202')
  await sees('（二维码与监管对象不符）')
  await scanGate('5101001201')
  await sees('（未获取到位置信息，请重新定位）')
  expect(await lastSent('/api/Task/GetVerifyLocation')).toMatchObject({ task_guid: 'task-1', longitude: '' })
  standAt({ longitude: '104.080000', latitude: '30.775000', address: '山那边' })
  await scanGate('5101001201')
  await sees('（距离监管对象11.1公里，请到现场后再扫描）')
  standAt(GATE)
  await breakServer({ path: '/api/Task/GetVerifyLocation', times: 1, body: '{"status":-1}' })
  await scanGate('5101001201')
  await sees('（验证出错！）')
  await expect.element(work('日常检查表')).toBeDisabled()
  await scanGate('5101001201')
  await expect.element(work('日常检查表')).toBeEnabled()
})

test('a scan holds though the tasks come after it, and only until the next form is sent', async () => {
  standAt(GATE)
  await breakServer({ path: '/api/task/gettaskdetail_0228', times: 1, status: 500 })
  await openTask(1, 'farm-01')
  await button('确定').click()
  await scanGate('5101001201')
  await sees('（验证通过）')
  await expect.element(work('日常检查表')).toBeEnabled()
  call('JC_begin', 'get_task_detail', 'farm-01', 'tobe')
  await expect.element(work('日常检查表')).toBeDisabled()
  await expect.element(page.getByText('（验证通过）')).not.toBeInTheDocument()
})

test('what was begun at the gate and could not be sent says so, and opens after another scan', async () => {
  const forms = {
    动物防疫日常检查表: 'richang_form',
    屠宰场质量监督抽检: 'zhijian_yzc_form',
    状态核查: 'change_state_form1',
  }
  /** Whoever comes first in the list is taken to have come along. */
  const colleagues = (...names: string[]) => ({
    path: '/api/task/getuserlist',
    times: Object.keys(forms).length,
    body: JSON.stringify(names.map(username => ({ userid: username, username }))),
  })
  await breakServer(
    { path: '/api/Task/GetVerifyLocation', body: '{"status":1}' },
    colleagues('苏监督', '邓巡查'),
    colleagues('邓巡查', '苏监督'),
  )
  await openTask(4, 'plant-01')
  await scanGate('5101001301')
  for (const name of Object.keys(forms)) {
    await work(name).click()
    await settled()
    await fillForm()
    network.change(false)
    expect((await sendForm()).join()).toContain('网络无连接')
    network.change(true)
    await goBack()
  }
  await restartClient()
  await openTask(4, 'plant-01')
  await expect.element(work('状态核查')).toBeDisabled()
  await scanGate('5101001301')
  for (const [name, id] of Object.entries(forms)) {
    await expect.element(work(name)).toHaveTextContent('（未提交）')
    await answering(Promise.resolve(work(name).click()))
    expect(findView(id)).toBeDefined()
    await expect.element(page.getByLabelText('同行人员')).toHaveValue('苏监督')
    await goBack()
  }
})

test('a counterpart that has stopped bars its forms, sent ones too, until its state is switched', async () => {
  updateState('ifscan', 0)
  await openTask(5, 'farm-04', 'doing')
  async function switchState(name: string): Promise<void> {
    await button('切换状态').click()
    await button('是').click()
    await refuses('环境照片 不允许为空')
    await addPhoto()
    await button('提交').click()
    await expect.element(block('监管对象')).toHaveTextContent(name)
  }
  await switchState('停养')
  for (const name of ['养殖场质量监督抽检', '日常检查表']) {
    await work(name).click()
    await dismiss('请核对检查对象的养殖状态，切换状态后再操作')
  }
  await switchState('正常')
  await work('养殖场质量监督抽检').click()
  await vi.waitFor(() =>
    expect(findView('zhijian_yzc_form')?.extras).toMatchObject({ cpstate: 1, responsor: expect.any(String) }),
  )
})

test('tables are added to an instant task and taken out again', async () => {
  updateState('ifscan', 0)
  await openView('pages/JC_active', { extras: { cp_info: { cp_guid: 'plant-01', cp_type_id: 51 } } })
  await sees('未分区')
  await expect.element(button('监管对象 青河县定点屠宰场')).toBeVisible()
  await sees('计划任务：畜产品质量安全监测')
  expect(button('删除表项').query()).toBeNull()
  async function add(...names: string[]): Promise<void> {
    await button('添加表项').click()
    for (const name of names) await listed.getByRole('button', { name }).click()
    await button(`添加（${names.length}）`).click()
    for (const name of names) await expect.element(page.getByRole('checkbox', { name })).toBeVisible()
  }
  await add('日常检查表', '状态核查', '屠宰场质量监督抽检')
  expect(storage.get('$last_task')).toBe('not_last')
  await button('删除表项').click()
  await sees('请选择要删除表项')
  for (const name of ['状态核查', '日常检查表']) await page.getByRole('checkbox', { name }).click()
  await button('删除表项').click()
  await expect.element(page.getByRole('alertdialog')).toHaveTextContent('日常检查表 状态核查')
  await button('是').click()
  await expect.poll(() => page.getByRole('checkbox').all().length).toBe(1)
  const removal = await lastSent('/api/task/PostAddTask')
  expect(removal).toMatchObject({ exeflag: 'del', work_ids: '1,6', plan_check_date: today(), check_cp_type: '51' })
  // Nothing of the removal goes with the next addition.
  await add('日常检查表')
  expect(await lastSent('/api/task/PostAddTask')).toEqual({ ...removal, exeflag: 'add', work_ids: '1' })
  // Attachments can't be filled here.
  await button('添加表项').click()
  await expect.element(listed.getByText('附件资料')).toBeVisible()
  expect(listed.getByRole('button', { name: '附件资料' }).query()).toBeNull()
})

test('tables of the same kind are taken out together, done or not', async () => {
  updateState('ifscan', 0)
  const item = (work_id: string, place: number, check_state = 0) => ({
    work_id,
    check_state,
    work_name: `表${work_id}`,
    task_work_guid: `${work_id}-${place}`,
    work_type: 1,
    is_last: 0,
  })
  const worklist = [item('1', 1), item('1', 2, 1), item('2', 1), item('3', 1, 1)]
  const tasklist = [{ task_guid: 'instant', worklist }]
  await breakServer({ path: '/api/task/gettaskdetail_0228', body: JSON.stringify({ cp_name: '甲场', tasklist }) })
  await openView('pages/JC_active', { extras: { cp_info: { cp_guid: 'farm-01' } } })
  const ticks = (name: string) => page.getByRole('checkbox', { name })
  await ticks('表1').first().click()
  await expect.element(ticks('表1').last()).toBeChecked()
  await ticks('表3').click()
  await button('删除表项').click()
  await button('是').click()
  await vi.waitFor(async () => expect(await lastSent('/api/task/PostAddTask')).toMatchObject({ work_ids: '1,3' }))
})

test('the server keeps a table that has been filled, and the user reads why', async () => {
  updateState('ifscan', 0)
  await openView('pages/JC_active', { extras: { cp_info: { cp_guid: 'drug-01' } } })
  for (const name of ['日常检查表', '状态核查']) await page.getByRole('checkbox', { name }).click()
  await confirmed('删除表项')
  await dismiss('已完成的表项不能删除')
  const tick = page.getByRole('checkbox', { name: '日常检查表' })
  await expect.element(tick).toBeChecked()
  // A form that was sent from here has the page ask anew.
  call('JC_active', 'get_task_detail', 'drug-01')
  await expect.element(tick).not.toBeChecked()
})

test('a quality check outlives the client and a refusal, and can be changed after it is sent', async () => {
  const remark = `"引号",'逗号'\n<b>@_#_$</b>`
  const SEND = '/api/Work/PostAddQcheck'
  async function openForm(): Promise<void> {
    updateState('ifscan', 0)
    await openTask(2, 'farm-02')
    await work('养殖场质量监督抽检').click()
  }
  await forgetDrafts('task-2-1')
  await openForm()
  await refuses('请填写样品名称！')
  await page.getByLabelText('样品名称').fill('牛尿')
  await refuses('请填写抽检数量！')
  await page.getByLabelText('抽检数量').fill('3')
  await refuses('请填写存栏(笼)数量！')
  await page.getByLabelText('存栏(笼)数量').fill('74')
  await page.getByRole('radio', { name: '阳性' }).nth(1).click()
  await page.getByLabelText('备注').fill(remark)

  await restartClient()
  await logIn('mnt')
  await openForm()
  await expect.element(page.getByLabelText('备注')).toHaveValue(remark)
  await refuses('请选择同行人员！')
  await signAll()
  await breakServer({ path: SEND, times: 1, body: '{"status":-1,"result":"样品重复","msg":"失败"}' })
  await refuses('样品重复')
  await button('确定').click()
  await button('提交').click()
  await expect.element(work('养殖场质量监督抽检')).toHaveTextContent('（完成）')
  const sent = { sample_name: '牛尿', cp_scale: '74', Exam1: '', Exam2: '1', remark, check_date: today() }
  expect(await lastSent(SEND)).toMatchObject({ ...sent, withuserid: 'official-11' })

  await work('养殖场质量监督抽检').click()
  await button('修改').click()
  await button('是').click()
  await page.getByLabelText('抽检数量').fill('5')
  await confirmed('重置')
  await expect.element(page.getByLabelText('抽检数量')).toHaveValue('3')
  await page.getByLabelText('抽检数量').fill('41')
  await refuses('请李小河签名！')
  for (let box = 0; box < 3; box++) await sign()
  // A stored check keeps its day.
  vi.useFakeTimers({ toFake: ['Date'], now: Date.now() + 24 * 60 * 60 * 1000 })
  onTestFinished(() => void vi.useRealTimers())
  await button('提交').click()
  await expect.element(block('抽样信息')).toHaveTextContent('抽检数量41')
  expect(await lastSent(SEND)).toMatchObject({ ...sent, withuserid: 'official-11' })

  // The draft went with the first sending, and the change made none.
  const task_table_info = { task_guid: 'task-2', task_work_guid: 'task-2-1', work_type: 2, check_state: 0 }
  await openView('pages/zhijian_yzc_form', { extras: { task_table_info } })
  await expect.element(page.getByLabelText('样品名称')).toHaveValue('')
})

test('a slaughterhouse is asked for no stock, and a reset leaves no draft', async () => {
  const task_table_info = { task_guid: 'task-4', task_work_guid: 'task-4-2', work_type: 3, check_state: 0 }
  updateSettings('SGCHECK', 1)
  const form = await openView('pages/zhijian_yzc_form', { extras: { task_table_info } })
  await page.getByLabelText('检查日期').click()
  const years = page.getByRole('group', { name: '年' }).getByRole('button')
  expect(years.all().at(-1)?.element().textContent).toBe(today().slice(0, 4))
  await button('取消').click()
  await page.getByLabelText('样品名称').fill('猪肝')
  await page.getByLabelText('抽检数量').fill('2')
  await refuses('请屠小宰签名！')
  await confirmed('重置')
  form?.close()
  await openView('pages/zhijian_yzc_form', { extras: { task_table_info } })
  await expect.element(page.getByLabelText('样品名称')).toHaveValue('')
})

test('a quality check that one official has begun and signed is blank for the next', async () => {
  const task_table_info = { task_guid: 'task-4', task_work_guid: 'task-4-2', work_type: 3, check_state: 0 }
  const open = async (account: string) => {
    await logIn(account)
    return openView('pages/zhijian_yzc_form', { extras: { task_table_info } })
  }
  const sample = page.getByLabelText('样品名称')
  let form = await open('mnt')
  for (let box = 0; box < 2; box++) await sign()
  await sample.fill('猪肝')
  form?.close()
  form = await open('gly')
  await expect.element(sample).toHaveValue('')
  await expect.poll(() => page.getByText('点击签名').all()).toHaveLength(2)
  await sample.fill('猪尿')
  await confirmed('重置')
  form?.close()
  await open('mnt')
  await expect.element(sample).toHaveValue('猪肝')
  expect(page.getByText('点击签名').all()).toEqual([])
  await forgetDrafts('task-4-2')
})

test('a signature alone is a draft too', async () => {
  const task_table_info = { task_guid: 'task-4', task_work_guid: 'task-4-2', work_type: 3, check_state: 0 }
  const open = () => openView('pages/zhijian_yzc_form', { extras: { task_table_info } })
  const form = await open()
  await sign()
  form?.close()
  await open()
  await expect.poll(() => page.getByText('点击签名').all()).toHaveLength(1)
  await forgetDrafts('task-4-2')
})

test("today's list is named after the town that it shows, and leads to what was checked", async () => {
  updateState('ifscan', 0)
  storage.set('town_renwuhistory', '青山乡')
  const extras = { title: '青山乡今日检查', list_page: 'renwu_history_list', filter: 'list_filter(renwu_history)' }
  await openView('pages/common-main(filter)', { extras })
  await button('已筛选').click()
  await button('重置').click()
  await expect.element(button('筛选')).toBeVisible()
  await expect.element(page.getByRole('heading', { name: '今日检查', exact: true })).toBeVisible()
  await listed.getByRole('button', { name: '已完成' }).first().click()
  await work('日常检查表').click()
  await expect.element(block('检查结果')).toHaveTextContent('刘官医')
})

test('a state check is sent with pictures and signatures, and read again', async () => {
  await openTask(4, 'plant-01')
  await scanGate('5101005001')
  await work('状态核查').click()
  await refuses('请选择状态！')
  await page.getByRole('radio', { name: '转产' }).click()
  await addPhoto()
  await signAll()
  await button('提交').click()
  await expect.element(work('状态核查')).toHaveTextContent('（完成）')
  await scanGate('5101005001')
  await work('状态核查').click()
  await expect.element(block('核查结果')).toHaveTextContent(/核查状态转产.*同行人员苏监督/)
  expect(button('查看签名').all()).toHaveLength(3)
})

test('the map marks the tasks that have a place; without the own one only when asked again', async () => {
  const tasks = [
    { cp_name: '<b>甲场</b>', longitude: '104', latitude: 35 },
    { cp_name: '乙场', longitude: 0, latitude: 35 },
  ]
  await breakServer({ path: '/api/task/GetTaskList_0228_Map', body: JSON.stringify(tasks) })
  standAt()
  await openView('pages/renwu_list_main')
  await button('地图').click()
  await sees('Failed!')
  await button('确定').click()
  expect(await arrived('/api/task/GetTaskList_0228_Map')).toEqual([])
  await work('重新加载任务').click()
  await page.getByTitle('甲场').click()
  await sees('<b>甲场</b>')
  expect(page.getByTitle('乙场').query()).toBeNull()
})

test('who may not operate sees previews, and no way to switch the state', async () => {
  updateState('ifscan', 0)
  updateState('is_oper', 0)
  await openTask(4, 'plant-01')
  await work('状态核查').click()
  await sees('非可预览表单，无法查看')
  await button('确定').click()
  expect(button('切换状态').query()).toBeNull()
  await work('屠宰场质量监督抽检').click()
  await expect.element(page.getByLabelText('样品名称')).toBeDisabled()
  expect(page.getByText('执行休药期').query()).toBeNull()
})
