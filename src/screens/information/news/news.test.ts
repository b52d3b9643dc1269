import { beforeEach, expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { back, call, findView, network, openView } from '#platform'
import { arrived, breakServer, logIn, startClient } from '#tests/client'

const LIST = '/api/Bulletin/GetBulletinList'
const DETAIL = '/api/Bulletin/GetBulletinDetail'

const button = (name: string | RegExp) => page.getByRole('button', { name })
const heading = (name: string) => page.getByRole('heading', { name, exact: true })
const listed = async (): Promise<(string | undefined)[]> =>
  (await arrived(LIST)).map(({ values }) => values.find(([name]) => name === 'cat_id')?.[1])

beforeEach(async () => {
  await startClient()
  await logIn('mnt')
})

test('news are read from the list of their kind, which follows', async () => {
  await openView('pages/yzzixun_list_main')
  await page.getByRole('tab', { name: '疫情' }).click()
  await button(/本周动物疫情监测情况.*未读/).click()
  await expect.element(heading('本周动物疫情监测情况')).toBeVisible()
  await expect.element(heading('疫情')).toBeVisible()
  await expect.element(page.getByText('附件')).not.toBeInTheDocument()

  back()
  back()
  await expect.element(heading('疫情')).not.toBeInTheDocument()
  expect(findView('yzzixun_list_main')).toBeDefined()
  await expect.element(button(/本周动物疫情监测情况/)).not.toHaveTextContent('未读')
  // The first tab, the chosen one, and that one again when the article closes.
  expect(await listed()).toEqual(['101', '103', '103'])
})

test('a bulletin counts as read once it has come', async () => {
  await openView('pages/push_list_main')
  const line = button(/检疫申报窗口调整公告/)
  await breakServer({ path: DETAIL, status: 500, times: 1 })
  await line.click()
  await button('确定').click()
  back()
  await expect.element(line).toHaveTextContent('未读')
  await line.click()
  await expect.element(page.getByText('石桥村')).toBeVisible()
  back()
  await expect.element(line).not.toHaveTextContent('未读')
})

test('laws stand in the common container, and nobody is told when one is closed', async () => {
  await openView('pages/common-main', {
    extras: { title: '法律法规', list_page: 'yzzixun_list_sub', data_title: '法律法规' },
  })
  await button(/动物防疫法/).click()
  await expect.element(page.getByText('第四十九条')).toBeVisible()
  back()
  await expect.element(page.getByText('第四十九条')).not.toBeInTheDocument()
  expect(await listed()).toEqual(['110', '110'])
})

test('a link opens its page in a container, an attachment the viewer of the phone', async () => {
  const viewer = vi.spyOn(window, 'open').mockReturnValue(null)
  await openView('pages/yzzixun_detail_news', { extras: { bulletin_id: 'bulletin-1', data_title: '通知' } })
  await page.getByRole('link', { name: '疫苗领用说明' }).click()
  await vi.waitFor(() => expect(findView('help_page_main')).toBeDefined())
  expect(findView('help_page_main')?.extras).toEqual({
    title: '疫苗领用说明',
    list_page: 'https://example.org/vaccines',
  })
  back()

  await breakServer({ path: '/bulletin/2026-spring.pdf', status: 404, times: 1 })
  await page.getByText('春季动物防疫实施方案.pdf').click()
  await expect.element(page.getByText('Download failed: 404')).toBeVisible()
  await button('确定').click()
  expect(viewer).not.toHaveBeenCalled()

  await page.getByText('春季动物防疫实施方案.pdf').click()
  await expect.element(page.getByText('下载完成')).toBeVisible()
  await vi.waitFor(() => expect(viewer).toHaveBeenCalledOnce())
  expect((await (await fetch(String(viewer.mock.calls[0]?.[0]))).blob()).type).toBe('application/pdf')
})

test('a document to which a text refers opens in the browser, as does a page that shows nowhere else', async () => {
  const browser = vi.spyOn(window, 'open').mockReturnValue(null)
  const content = escape(
    '&lt;a href="/a/plan.pdf?id=1"&gt;方案&lt;/a&gt; &lt;a href="https://example.org/"&gt;网站&lt;/a&gt;',
  )
  await breakServer({ path: DETAIL, body: JSON.stringify({ title: '通知', content }) })
  await openView('pages/push_detail_news', { extras: { bulletin_id: 'bulletin-1' } })
  await page.getByRole('link', { name: '方案' }).click()
  await page.getByRole('link', { name: '网站' }).click()
  await button('浏览器打开').click()
  expect(browser.mock.calls.map(([address]) => address)).toEqual([
    `${location.origin}/a/plan.pdf?id=1`,
    'https://example.org/',
  ])
})

test('a bulletin that could not be had is asked for again with a tap', async () => {
  network.change(false)
  await openView('pages/push_detail_news', { extras: { bulletin_id: 'bulletin-2' } })
  await expect.element(page.getByText('网络无连接，暂时无法操作！')).toBeVisible()
  await breakServer({ path: DETAIL, status: 500, times: 2 })
  // It is asked for by itself once there is a network, and says nothing more where that fails.
  network.change(true)
  await expect.poll(async () => (await arrived(DETAIL)).length).toBe(1)
  await button('重新加载').click()
  await expect.element(page.getByText('请求出错！error500')).toBeVisible()
  await button('确定').click()
  await button('重新加载').click()
  await expect.element(heading('检疫申报窗口调整公告')).toBeVisible()
  expect(await arrived(DETAIL)).toHaveLength(3)
})

test('the message pushed last is the one that shows', async () => {
  await breakServer({ path: DETAIL, delay: 500, times: 1 })
  await openView('pages/push_list_main')
  await button(/春季动物防疫工作/).click()
  await vi.waitFor(() => expect(findView('push_detail_news')).toBeDefined())
  call('push_detail_news', 'getdetail', 'bulletin-2')
  await expect.element(heading('检疫申报窗口调整公告')).toBeVisible()
  await new Promise(done => setTimeout(done, 600))
  await expect.element(heading('检疫申报窗口调整公告')).toBeVisible()
  expect(await listed()).toEqual([undefined])
})
