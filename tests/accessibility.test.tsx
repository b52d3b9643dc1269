import axe from 'axe-core'
import { CellGroup } from 'vant'
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import type { VNodeChild } from 'vue'
import { YES_OR_NO } from '#blocks/answers'
import { Bars, FigureTable, MonthChoice } from '#blocks/chart'
import * as form from '#blocks/form'
import * as list from '#blocks/list'
import { MapView } from '#blocks/map'
import { Page, Retry, TabChoice, TextButton } from '#blocks/page'
import { Enlargeable, PhotoBlocks, photoStrip } from '#blocks/photos'
import { Answer, RecordPart, RecordRows } from '#blocks/record'
import {
  addRoutes,
  alert,
  back,
  chooseFrom,
  defineScreen,
  network,
  openView,
  prompt,
  toast,
  uploader,
  wait,
} from '#platform'
import { writes } from '#requests'
import { settings } from '#settings'
import { breakServer, startClient } from './client'
import picture from './code.png'
import { button, enter, said, sees } from './user'

/** What shuts out somebody who uses a screen reader or a keyboard, or who reads in the sun. */
async function expectNoBarriers(where: string): Promise<void> {
  // What is still fading in is paler than it will be.
  await expect.poll(() => document.querySelector('[class*="-enter-active"], [class*="-leave-active"]')).toBeNull()
  for (const fading of document.querySelectorAll('.view, .page-content, .toast, .waiting-box, .waiting-upload'))
    fading.getAnimations()[0]?.finish()
  const { violations } = await axe.run(document.body, { resultTypes: ['violations'], preload: false })
  const grave = violations.filter(({ impact }) => impact === 'serious' || impact === 'critical')
  const found = grave.flatMap(({ id, nodes }) => nodes.map(({ html }) => `${id}: ${html}`))
  expect.soft(found, where).toEqual([])
}

async function show(address: `pages/test_${string}`, setUp: () => () => VNodeChild): Promise<void> {
  addRoutes({ [address]: async () => ({ default: defineScreen(setUp) }) })
  await openView(address)
}

/** Looks at what has been laid over the page, and puts it away again. */
async function overlay(where: string, open: () => unknown, drawn: string): Promise<void> {
  const isShown = () => [...document.querySelectorAll(drawn)].some(part => part.checkVisibility())
  await open()
  await expect.poll(isShown, { message: where }).toBe(true)
  await expectNoBarriers(where)
  back()
  await expect.poll(isShown).toBe(false)
}

const nothing = () => {}
const choices = YES_OR_NO
const position = { longitude: '104.06', latitude: '30.67', address: '' }
const MANY = Array.from({ length: 30 }, (_, place) => `第${place + 1}栏`)
const plot = { names: ['青河镇', '白石乡'], series: MANY.slice(0, 9).map(name => ({ name, values: [120, 80] })) }

test('fields, pictures, and what they open', async () => {
  await startClient()
  await show('pages/test_fields', () => () => (
    <form.FormPage title="表单" form={{ draft: form.nothingKept, send: async () => undefined }}>
      <form.FoldingGroup title="基本信息">
        <CellGroup inset>
          <form.TextField label="货主" required />
          <form.ShownField label="单位" value="头" />
          <form.CodeField label="耳标" onScan={nothing} />
          <form.PlateField label="车牌" />
          <form.CheckCodeField telno="" />
          <form.CountStepper allowEmpty defaultValue="" />
          <form.SeveralField label="病种" choices={choices} />
          <form.PickField label="用途" choices={choices} />
          <form.DateField label="出生日期" />
          <form.DateTimeField label="启运时间" />
          <form.VerdictFields
            verdict={form.newVerdict()}
            label="结论"
            answers="合格/不合格"
            signature={{ label: '签名', position }}
          />
        </CellGroup>
      </form.FoldingGroup>
      <PhotoBlocks set={photoStrip('现场', { required: true })} point={() => ''} />
      <Enlargeable label="查看照片">
        <img src={picture} alt="" />
      </Enlargeable>
    </form.FormPage>
  ))
  await expect.element(page.getByRole('radiogroup', { name: '结论' })).toBeVisible()
  await expectNoBarriers('form')
  await overlay('picker', () => page.getByLabelText('用途').click(), '.van-cascader__option')
  await overlay('day', () => page.getByLabelText('出生日期').click(), '.van-picker')
  await overlay('minute', () => page.getByLabelText('启运时间').click(), '.date-time')
  await overlay('source', () => button('添加照片').click(), '.van-action-sheet')
  await overlay('picture', () => button('查看照片').click(), '.van-image-preview img[alt]:only-child')
})

test('lists, records, figures and maps', async () => {
  await startClient()
  const firstWrites = writes.value
  await show('pages/test_list', () => {
    const pens = list.usePagedList({
      load: async () => (writes.value === firstWrites ? MANY : undefined),
      rows: all => all,
      total: all => all.length,
      isLast: () => true,
    })
    const tools = () => [
      <list.AreaFilter tree={async () => choices.entries} />,
      <list.ListFilter search="圈舍" onFind={nothing} />,
    ]
    return () => (
      <list.ListPage
        title="列表"
        list={pens}
        search="名称"
        unit="个"
        row={pen => <p class="card">{pen}</p>}
        v-slots={{ tools, head: () => <list.DayFilter /> }}
      />
    )
  })
  await said('共 30 个')
  await expectNoBarriers('rows that are only read')
  await overlay('areas', () => button('全部地区').click(), '.filter-areas')
  await overlay('filter', () => button('筛选').click(), '.filter-fields')

  await show('pages/test_record', () => () => (
    <Page title="记录">
      <RecordPart title="圈舍">
        <RecordRows record={{}} rows={MANY.map(label => ({ label, hint: '头', value: () => 12 }))} />
      </RecordPart>
    </Page>
  ))
  await sees('第30栏')
  await expectNoBarriers('a long record that is only read')
  writes.value++
  back()
  await sees('内容未能更新')
  await expectNoBarriers('rows that could not be renewed')

  await show('pages/test_rest', () => () => (
    <Page title="其他">
      <TabChoice
        tabs={[
          ['new', '未办'],
          ['old', '已办'],
        ]}
        modelValue="new"
      />
      <list.SwipeRow onDelete={nothing}>
        <list.Row title="王家湾" what="生猪 20 头" state={{ text: '待受理', colour: list.TONES.amber }} />
      </list.SwipeRow>
      <div class="card">
        {Object.entries(list.TONES).map(([name, colour]) => (
          <list.Label text={name} colour={colour} />
        ))}
        {['primary', 'success', 'warning', 'danger'].map(state => (
          <p style={`color: var(--van-${state}-color)`}>{state}</p>
        ))}
      </div>
      <Answer of="是/否" is={1} />
      <TextButton onClick={nothing}>新增</TextButton>
      <list.Table rows={[1]} columns={MANY.slice(0, 9).map(label => ({ label, of: String }))} />
      <MonthChoice month={{ year: 2024, month: 5 }} onChange={nothing} />
      <Bars label="存栏" plot={plot} />
      <FigureTable heading="乡镇" plot={plot} />
      <div style="display: flex; height: 240px">
        <MapView markers={[{ place: [104, 35], text: '青山猪场' }]} />
      </div>
      <Retry onRetry={nothing} />
    </Page>
  ))
  await expect.element(page.getByTitle('青山猪场')).toBeVisible()
  await expectNoBarriers('the other blocks')
})

test('login, home, dialogs and notices', async () => {
  await startClient()
  await expect.element(button('登录')).toBeVisible()
  await expectNoBarriers('login')
  await enter('mnt')
  await sees('动物检疫')
  await expectNoBarriers('home')
  await overlay('long alert', () => void alert(MANY.join('\n')), '.dialog')
  await overlay('prompt', () => void prompt('请填写原因'), '.dialog')
  await overlay('choice', () => void chooseFrom(['修改', '删除'], '请选择操作'), '.van-action-sheet')
  network.change(false)
  await sees('网络无连接！')
  await expectNoBarriers('no network')
  const end = wait('正在提交')
  await breakServer({ path: '/api/Test/Post', delay: 60_000 })
  void uploader.send({ address: `${settings.directoryServer}/api/Test/Post`, parts: [['text', '1']] })
  toast('已保存')
  await sees('正在等待服务器答复')
  await expectNoBarriers('indicator and toast')
  end()
})
