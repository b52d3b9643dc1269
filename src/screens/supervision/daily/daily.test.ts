import { beforeEach, expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { android, database, files } from '#platform'
import { type app, ask, updateSettings, updateState } from '#requests'
import { arrived, breakServer, lastSent, logIn, restartClient, standAt, startClient } from '#tests/client'
import { addRemark, choice, forgetDrafts, item, photographItem, signInspection } from '#tests/steps/checkTable'
import { findView, openView } from '#tests/unchecked'
import { block, button, confirmed, listed, pick, row, sees, sign, typeCode } from '#tests/user'
import { draftedPhotos } from '../workItems/draftTables'
import { receiptOf } from './receipt'
import { upload } from './upload'

const UPLOAD = '/api/FileUpload/PostSubmitUcheck'

const work = (task: number, check_state = 0, is_last = 0) => ({
  task_table_info: {
    task_guid: `task-${task}`,
    task_work_guid: `task-${task}-1`,
    check_table_id: 'table-short',
    work_type: 1,
    check_state,
    is_last,
  },
})

const rows = (task: number) =>
  database.query('rcjcb', 'SELECT * FROM table_Qchecked WHERE task_work_guid = ?', [`task-${task}-1`])

async function refuses(message: string): Promise<void> {
  await button('提交').click()
  await sees(message)
}

async function answerAll(): Promise<void> {
  for (const row of [1, 2, 4]) await choice(row, '是').click()
  await choice(3, '否').click()
  await item(5).getByRole('textbox').fill('八百头')
  await item(6).getByRole('textbox').fill('9.5')
}

beforeEach(async () => {
  await forgetDrafts('task-4-1', 'task-4-1@user-gly', 'task-5-1')
  await startClient()
  await logIn('mnt')
})

test('an inspection outlives the client and a refusal, and arrives with everything at its item', async () => {
  const remark = `池"干",'了'\n<b>@_#_$</b>`
  await openView('pages/richang_form', { extras: work(4) })
  await refuses('请选择第1项!')
  await answerAll()
  await choice(2, '否').click()
  await addRemark(2, remark)
  await page.getByLabelText('检查备注').fill('场主在场')
  await refuses('请给第2项拍照！')
  await photographItem(2)
  await refuses('请获取现场地址！')

  // Nothing is told of the end, as when the browser is killed: what counts is the file.
  await vi.waitFor(async () => expect(await (await files.read('_doc/rcjcb.db'))?.text()).toContain('jiancha/s2_'))
  await database.close('rcjcb')
  await restartClient()
  await logIn('mnt')
  await openView('pages/richang_form', { extras: work(4) })
  await expect.element(choice(2, '否')).toBeChecked()
  await expect.element(item(6).getByRole('textbox')).toHaveValue('9.5')
  await sees('2、入口消毒设施未正常使用')
  expect(await rows(4)).toHaveLength(1)

  await signInspection()
  await vi.waitFor(async () => expect((await rows(4))[0]?.check_sign2).toBeTruthy())
  const [kept] = await rows(4)
  const [photo] = JSON.parse(String(kept?.item_photos)).pics
  await breakServer(
    { path: UPLOAD, times: 1, body: '{"status":-1,"msg":"任务已撤销"}' },
    { path: UPLOAD, times: 1, status: 500 },
  )
  for (const message of ['任务已撤销', '日常表单项目上传失败']) {
    await refuses(message)
    await button('确定').click()
  }
  // Once it was sent in vain, it waits by itself.
  expect(await rows(4)).toEqual([])
  expect(await files.exists(photo)).toBe(true)
  await button('提交').click()
  await sees('日常表单项目上传成功！')
  await vi.waitFor(() => expect(findView('richang_form')).toBeUndefined())
  expect(await lastSent(UPLOAD)).toMatchObject({
    item_ids: 's1,s2,s3,s4,s5,s6',
    res_ids: '1,0,0,1,1,1',
    remarks: ['', `池"干",'了' <b></b>`, '', '', '八百头', ''].join('@_#_$'),
    score_vals: ',,,,,9.5',
    remark: '场主在场',
    withuserid: 'official-11',
    offline_time: kept?.creat_time,
  })
  expect((await arrived(UPLOAD)).at(-1)?.files[0]?.key).toMatch(/^pic@\d+@\d{14}@104\.\d{6}\|30\.\d{6}@s2$/)
  expect(await rows(4)).toEqual([])
  expect(await files.exists(photo)).toBe(false)

  await openView('pages/richang_form_detail2', { extras: work(4, 1) })
  await expect.element(item(2)).toHaveTextContent(`备注：池"干",'了' <b></b>`)
  await expect.element(item(2).getByRole('img', { name: '不合格' })).toBeVisible()
  await expect.element(item(6)).toHaveTextContent('得分：9.5分')
})

test('a remark ends while it is typed where it would be cut when it is sent', async () => {
  await openView('pages/richang_form', { extras: work(4) })
  await addRemark(1, '长'.repeat(301))
  await expect.element(item(1).getByText(/^备注：/)).toHaveTextContent(/^备注：长{300}$/)
  await item(1).getByRole('button', { name: '备注' }).click()
  await expect.element(page.getByPlaceholder('备注信息')).toHaveValue('长'.repeat(300))
})

test.each([
  ['an empty body', true, { body: '' }],
  ['a word', true, { body: 'ok' }],
  ['a success', true, { body: '{"status":1}' }],
  ['the status in a word', true, { body: '{"status":"ok"}' }],
  ['the status of HTTP', true, { body: '{"status":200}' }],
  ['a page', undefined, { body: '\n<!DOCTYPE html><html><body>请登录</body></html>' }],
  ['null', undefined, { body: 'null' }],
  ['the status 0', undefined, { body: '{"status":0}' }],
  ['HTTP 500', undefined, { status: 500 }],
] as const)('%s in answer to an inspection: the server has it is %s', async (_what, isThere, answer) => {
  await breakServer({ path: UPLOAD, ...answer })
  expect((await upload(ask, {} as app.DailyInspection)) && true).toBe(isThere)
  if (!isThere) await sees('日常表单项目上传失败')
})

test('an unsent inspection belongs to its inspector: the next one has his own, and resets only that', async () => {
  const open = async (account: string) => {
    await logIn(account)
    const form = await openView('pages/richang_form', { extras: work(4) })
    await expect.element(choice(1, '是')).toBeVisible()
    return form
  }
  const signed = () => page.getByRole('img', { name: '已签' }).all()

  let form = await open('mnt')
  for (let box = 0; box < 2; box++) await sign()
  await choice(1, '是').click()
  await choice(2, '否').click()
  await photographItem(2)
  await page.getByLabelText('检查备注').fill('场主在场')
  await button('获取').click()
  await expect.element(button('刷新')).toBeVisible()
  form?.close()

  form = await open('gly')
  expect(signed()).toEqual([])
  await expect.element(choice(1, '是')).not.toBeChecked()
  await expect.element(page.getByLabelText('检查备注')).toHaveValue('')
  await expect.element(button('获取')).toBeVisible()
  await choice(1, '否').click()
  form?.close()
  form = await open('gly')
  await expect.element(choice(1, '否')).toBeChecked()
  expect(String(await draftedPhotos())).toContain('jiancha/s2_')
  await confirmed('重置')
  form?.close()

  await open('mnt')
  await expect.element(choice(1, '是')).toBeChecked()
  await expect.element(item(2).getByRole('button', { name: '查看照片1' })).toBeVisible()
  await expect.element(page.getByLabelText('检查备注')).toHaveValue('场主在场')
  await expect.element(button('刷新')).toBeVisible()
  expect(signed()).toHaveLength(2)
})

test('who came along and the newest signatures outlive the client, also while the list of his colleagues is late', async () => {
  const signatures = () =>
    page
      .getByRole('img', { name: '已签' })
      .elements()
      .map(image => (image as HTMLImageElement).src)
  await openView('pages/richang_form', { extras: work(4) })
  await choice(1, '是').click()
  for (let box = 0; box < 2; box++) await sign()
  await pick('同行人员', '苏监督')
  await sign()
  const signed = signatures()
  expect(signed).toHaveLength(3)
  await restartClient()
  await breakServer({ path: '/api/task/getuserlist', status: 502, times: 1 })
  const form = await openView('pages/richang_form', { extras: work(4) })
  await button('确定').click()
  await choice(2, '是').click()
  form?.close()
  await restartClient()
  await openView('pages/richang_form', { extras: work(4) })
  await expect.element(page.getByLabelText('同行人员')).toHaveValue('苏监督')
  expect(signatures()).toEqual(signed)
})

test('on a full phone nobody gets the signature of whoever came along before him', async () => {
  const form = await openView('pages/richang_form', { extras: work(4) })
  await pick('同行人员', '苏监督')
  for (let box = 0; box < 3; box++) await sign()
  await vi.waitFor(async () => expect((await rows(4))[0]?.check_sign2).toBeTruthy())
  const write = vi.spyOn(files, 'write').mockRejectedValue(new DOMException('full', 'QuotaExceededError'))
  await pick('同行人员', '邓巡查')
  await sees('手机存储空间不足')
  write.mockRestore()
  form?.close()
  await database.close('rcjcb')
  await restartClient()
  await openView('pages/richang_form', { extras: work(4) })
  await expect.element(page.getByLabelText('同行人员')).toHaveValue('苏监督')
})

test('on a full phone the user is told, and a photo that only the draft still names does not come back', async () => {
  const open = () => openView('pages/richang_form', { extras: work(4) })
  const form = await open()
  await choice(2, '否').click()
  await photographItem(2)
  await vi.waitFor(async () => expect(String(await draftedPhotos())).toContain('jiancha/s2_'))
  const write = vi.spyOn(files, 'write').mockRejectedValue(new DOMException('full', 'QuotaExceededError'))
  await button('删除照片1').click()
  await sees('手机存储空间不足')
  form?.close()
  await database.close('rcjcb')
  write.mockRestore()
  await restartClient()
  expect(String(await draftedPhotos())).toContain('jiancha/s2_')
  await open()
  await expect.element(choice(2, '否')).toBeChecked()
  expect(button('删除照片1').query()).toBeNull()
})

/** Others read files meanwhile. */
function misreadDraftsOnce(): void {
  const { read } = files
  let hasFailed = false
  vi.spyOn(files, 'read').mockImplementation(async path => {
    if (hasFailed || !path.includes('rcjcb')) return read.call(files, path)
    hasFailed = true
    return undefined
  })
}

test('a draft that could not be read when the form opened is not written over', async () => {
  const open = () => openView('pages/richang_form', { extras: work(4) })
  let form = await open()
  await item(6).getByRole('textbox').fill('9.5')
  await choice(1, '是').click()
  form?.close()
  // A late save would open the file once more.
  await vi.waitFor(async () => expect((await rows(4))[0]?.item_ids).toContain('s1'))
  await database.close('rcjcb')
  misreadDraftsOnce()
  form = await open()
  await expect.element(choice(1, '是')).not.toBeChecked()
  await choice(2, '是').click()
  await sees('现在填写的内容不会保存')
  form?.close()
  await open()
  await expect.element(choice(1, '是')).toBeChecked()
  await expect.element(item(6).getByRole('textbox')).toHaveValue('9.5')
})

test('a draft is kept to its last answer when the database came late', async () => {
  await database.close('rcjcb')
  misreadDraftsOnce()
  const open = () => openView('pages/richang_form', { extras: work(4) })
  const form = await open()
  await choice(1, '是').click()
  await vi.waitFor(async () => expect(await rows(4)).toHaveLength(1))
  await choice(2, '是').click()
  form?.close()
  await open()
  await expect.element(choice(2, '是')).toBeChecked()
})

test('place, co-inspector and signatures are asked for in this order, after the question of a last item', async () => {
  standAt()
  await openView('pages/richang_form', { extras: work(4, 0, 1) })
  await answerAll()
  const refusesLast = async (message: string): Promise<void> => {
    await refuses('提交将结束任务，且无法修改。是否继续？')
    await button('是').click()
    await sees(message)
  }
  await button('获取').click()
  await refusesLast('请获取现场地址！')
  standAt({ longitude: '1', latitude: '2', address: '村口' })
  await button('获取').click()
  await refusesLast('请选择同行人员！')
  await pick('同行人员', '苏监督')
  for (let box = 0; box < 3; box++) await sign()
  await pick('同行人员', '邓巡查')
  await refusesLast('请邓巡查签名！')

  await confirmed('重置')
  await expect.element(choice(1, '是')).not.toBeChecked()
  await vi.waitFor(async () => expect(await rows(4)).toEqual([]))
})

test('a trace code answers its item', async () => {
  await openView('pages/richang_form', { extras: work(4) })
  async function scan(code: string): Promise<void> {
    await item(4).getByRole('button', { name: '扫码' }).click()
    await typeCode(code)
  }
  await scan('2'.repeat(30))
  await expect.element(choice(4, '是')).toBeChecked()
  await expect.element(item(4)).toHaveTextContent(`备注：类型：箱码 追溯码：${'2'.repeat(24)} 产品名称：阿莫西林`)
  await button('查看详情').click()
  await sees('隐藏详情')

  const path = '/api/AppBaseData/GetEwmInfo'
  for (const [told, answer] of [
    ['请求出错！', { status: 500 }],
    ['请求出错！', { body: '{"result":1,"resultTable":[[]]}' }],
    ['追溯码不存在', { body: '{"result":-1,"message":"追溯码不存在"}' }],
  ] as const) {
    await scan('2'.repeat(24))
    await expect.element(choice(4, '是')).toBeChecked()
    await breakServer({ path, times: 1, ...answer })
    await scan('1')
    await sees(told)
    await expect.element(choice(4, '否')).toBeChecked()
    await expect.element(item(4)).toHaveTextContent('备注：二维码无法识别')
    await expect.element(page.getByText('请求出错！')).not.toBeInTheDocument()
  }
})

test('a sent inspection is changed without a draft: scores and signatures anew, photos deleted at once', async () => {
  updateSettings('SGCHECK', 1)
  const taskPage = await openView('pages/JC_begin', {
    extras: { data_id: 'task-5', cp_guid: 'farm-04', data_title: 'doing' },
  })
  await taskPage?.open('pages/richang_form_detail2', { extras: work(5, 1) })
  await button('修改').click()
  await button('是').click()
  await expect.element(choice(2, '否')).toBeChecked()
  await expect.element(page.getByLabelText('同行人员')).toHaveValue('苏监督')
  await refuses('请填写第6项!')
  await expect.element(item(2)).toHaveTextContent('备注：')
  await addRemark(2, '')
  await expect.element(item(2)).not.toHaveTextContent('备注：')
  await confirmed('重置')
  for (const row of [2, 3]) await choice(row, '否').click()
  for (const row of [1, 4]) await choice(row, '是').click()
  await item(6).getByRole('textbox').fill('7')
  // The server still has it.
  await button('删除照片1').click()
  await sees('不提交修改也无法恢复')
  await button('是').click()
  await sees('删除成功！')
  await refuses('请给第2项拍照！')
  await choice(2, '是').click()
  await pick('同行人员', '无')
  await button('获取').click()
  for (let box = 0; box < 2; box++) await sign()
  expect(await rows(5)).toEqual([])
  await button('提交').click()
  await sees('得分：7分')
  await expect.element(block('检查结果')).toHaveTextContent('不合格项无检查人员刘官医检查备注')
  expect((await lastSent(UPLOAD)).remarks).not.toContain('消毒池已干涸')
})

test.each([
  ['did not come', 'stays', { status: 500 }, '表单数据未能全部加载'],
  ['lacks him', 'stays', { status: 200, body: '[{"userid":"0","username":"无"}]' }, '请选择同行人员！'],
  ['is empty', 'goes out', { status: 200, body: '[]' }, '日常表单项目上传成功！'],
])('where the list of co-inspectors %s, a stored inspection %s', async (_why, becomes, fault, told) => {
  updateSettings('SGCHECK', 1)
  await breakServer({ path: '/api/task/getuserlist', ...fault })
  await openView('pages/richang_form', { extras: work(5, 1) })
  if (fault.status === 500) await button('确定').click()
  await item(6).getByRole('textbox').fill('7')
  await button('获取').click()
  await expect.element(button('刷新')).toBeVisible()
  for (let box = 0; box < 2; box++) await sign()
  await refuses(told)
  expect(await arrived(UPLOAD)).toHaveLength(Number(becomes === 'goes out'))
})

test('whoever came along may change an inspection too, and then the inspector came along', async () => {
  // A draft that was left before the inspection was first sent.
  const begun = await openView('pages/richang_form', { extras: work(5) })
  await choice(1, '是').click()
  await vi.waitFor(async () => expect(await rows(5)).toHaveLength(1))
  begun?.close()
  const users = ['无', '刘官医', '苏监督'].map((username, userid) => ({ userid: String(userid), username }))
  await breakServer({ path: '/api/task/getuserlist', body: JSON.stringify(users) })
  updateState('username', '苏监督')
  await openView('pages/richang_form', { extras: work(5, 1) })
  await expect.element(page.getByLabelText('同行人员')).toHaveValue('刘官医')
  await item(6).getByRole('textbox').fill('7')
  await button('获取').click()
  await expect.element(button('刷新')).toBeVisible()
  for (let box = 0; box < 2; box++) await sign()
  await refuses('请刘官医签名！')
  await sign()
  await button('提交').click()
  await sees('日常表单项目上传成功！')
  expect(await lastSent(UPLOAD)).toMatchObject({ withuserid: '1' })
  await vi.waitFor(async () => expect(await rows(5)).toEqual([]))
})

test('the notice comes anew, whatever file has its name; printing is for those who may operate', async () => {
  await files.write('_doc/download/notice.pdf', new Blob(['another document']))
  const opened = vi.spyOn(window, 'open').mockReturnValue(null)
  vi.spyOn(android, 'installed').mockResolvedValue(true)
  const printed = vi.spyOn(android, 'talk').mockResolvedValue('200')
  await breakServer({ path: '/download/notices/notice.pdf', status: 500, times: 1 })
  const view = await openView('pages/richang_form_detail2', { extras: work(5, 1) })
  await button('整改通知书').click()
  await sees('Download failed: 500')
  await button('确定').click()
  for (const times of [1, 2]) {
    await button('整改通知书').click()
    await vi.waitFor(() => expect(opened).toHaveBeenCalledTimes(times))
    const shown = await fetch(String(opened.mock.lastCall?.[0]))
    expect(await shown.text()).toContain('Notice of rectification')
  }
  await button('打印').click()
  await sees('打印成功')
  expect(printed.mock.lastCall?.[1]).toContain('经检查发现：\r\n2、入口消毒设施未正常使用\r\n\r\n整改日期：')
  expect(button('修改').query()).toBeNull()

  view?.close()
  updateState('is_oper', 0)
  await openView('pages/richang_form_detail2', { extras: work(5, 1) })
  await sees('检查结果')
  expect(button('打印').query()).toBeNull()
})

test.for(
  (['pages/richang_form_detail2', 'pages/richang_form'] as const).flatMap(screen => [
    [screen, 'null', '登录状态失效，请重新登录'] as const,
    [screen, '[]', '记录不存在或已删除'] as const,
    [screen, '{"Message":"busy"}', '请求失败！'] as const,
  ]),
)('in %s, an inspection or a table that comes as %s reads "%s"', async ([screen, body, text]) => {
  for (const path of ['/api/Task/GetUcheckDetail', '/api/Task/GetCheckItems']) await breakServer({ path, body })
  await openView(screen, { extras: work(5) })
  await sees(text)
  if (body !== 'null') return
  await button('确定').click()
  await expect.element(button('登录')).toBeVisible()
})

test('a receipt of one inspector without findings, whose values bring no markup in', () => {
  const names = { cp_name: '牛<E<END>ND>场', responsor: '李', check_usernames: '刘', check_usernos: '7' }
  const lines = receiptOf({ record_guid: '', cp_guid: '', groups: [], check_date: '2026-01-02T03:04', ...names })
  expect(lines.slice(4, -6).filter(line => !line.startsWith('-'))).toEqual([
    '被检查人：牛场',
    '责任人：李    联系电话：',
    '监督员：刘  执法证号：7',
    '检查时间：2026-01-02T03:04',
    '检查地点：',
    '',
    '    检查人员示证对牛场进行了检查，经检查发现：',
    '未发现不合格现象',
    '业主签字：李',
    '监督员签字：刘',
  ])
})

test.for([
  ['mnt', '刘官医', 'richang_form_detail2'],
  ['mnt', '苏监督', 'richang_form_detail2'],
  ['gly', '马管理', 'richang_form_detail_dchc'],
])('what waits for its review opens for %s as %s in %s', async ([account = '', username, screen = '']) => {
  await logIn(account)
  updateState('username', username)
  await openView('pages/cp_Info_tz_list', { extras: { data_id: 'farm-04' } })
  await row('未督查').click()
  await expect.poll(() => findView(screen)).toBeDefined()
  await sees('检查结果')
  const own = screen === 'richang_form_detail2'
  expect(['整改通知书', '打印', '提交'].map(name => !!button(name).query())).toEqual([own, own, !own])
})

test('the server keeps an inspection as it was reviewed, and its form stays as it was filled', async () => {
  await openView('pages/richang_form', { extras: work(8, 1) })
  await item(6).getByRole('textbox').fill('7')
  await signInspection()
  await refuses('该记录已督查，不能修改')
  await button('确定').click()
  await expect.element(item(6).getByRole('textbox')).toHaveValue('7')
})

test('a review that turns an inspection down leads to the new task, and shows in its list and by itself', async () => {
  await logIn('gly')
  const list = await openView('pages/cp_Info_tz_list', { extras: { data_id: 'farm-04' } })
  await list?.open('pages/richang_form_detail_dchc', { extras: work(5, 1) })
  await refuses('请选择审核结果！')
  await page.getByText('不通过，重派给检查员刘官医').click()
  for (const rating of ['签名不规范', '照片不符合要求']) await page.getByText(rating).click()
  await refuses('请马管理签字！')
  await sign()
  await button('提交').click()
  await button('是').click()
  await button('立即前往').click()
  await vi.waitFor(() => expect(findView('richang_form_detail_dchc')).toBeUndefined())
  expect(findView('JC_active')?.extras).toEqual({
    cp_info: { cp_guid: 'farm-04', data_name: '白水种猪场', cp_type_id: 1 },
  })
  expect(await lastSent('/api/Task/PostAddRecordInspect')).toMatchObject({
    audit_res: '',
    rank_item: '2,3',
    task_redistribute_to: '2',
  })
  findView('JC_active')?.close()
  await listed.getByRole('button', { name: '已督查' }).click()
  await sees('审核不通过，已重派任务')
})

test('a preview shows the table that it is given, with its hints and nothing to answer', async () => {
  await openView('pages/chose_tb_preview', { extras: { ...work(4), check_table_id: 'table-long' } })
  await item(1).getByRole('button', { name: '说明' }).click()
  await sees('现场查看，并核对最近一个月的记录。')
  await vi.waitFor(() => expect(document.querySelectorAll('.check-item')).toHaveLength(200))
  expect(page.getByRole('radio').query()).toBeNull()
})
