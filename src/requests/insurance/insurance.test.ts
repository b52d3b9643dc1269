import { beforeEach, expect, test } from 'vitest'
import { files, storage } from '#platform'
import { settings } from '#settings'
import { arrived } from '#tests/client'
import { answerTo } from '../core/ask'
import { setState } from '../core/session'
import { GetListBXReport, GetWhhUrl, getInit, PostSaveReport } from '.'

beforeEach(async () => {
  storage.set('$Kestrav_server', settings.directoryServer)
  setState({ userid: 'u1', token: 't', area_code: '5101' })
})

const valuesAt = async (path: string) =>
  (await arrived(path)).map(({ values }) => values.map(pair => pair.join('=')).join(' '))

test('a loss report goes to the insurer, who knows the reporter by the token alone', async () => {
  storage.set('$Kestrav_server', '')
  await files.write('_doc/a.jpg', new Blob(['a']))
  const report = { report_guid: '', farm_code: 'F1', farm_cardno: '510', report_num: 2, username: '张' }
  const place = { report_longtitude: '104.100000', report_latitude: '30.600000', report_distance: 0 }
  const pictures = { pics: ['_doc/a.jpg'], pics_id: [3], pics_type: ['gallery'], pics_name: ['20260102030405'] }
  await answerTo(PostSaveReport, [{ ...report, ...place, ...pictures, del_file_ids: '' }])
  const [arrival] = await arrived('/api/Baoxian/PostSaveReport')
  expect(arrival?.files.map(file => file.key)).toEqual(['@3@gallery@20260102030405@@'])
  expect(await valuesAt('/api/Baoxian/PostSaveReport')).toEqual([
    'token=… upload_photo_count=1 report_guid=0 farm_code=F1 farm_cardno=510 report_num=2 username=张 ' +
      'photo_config_ids=0 del_file_ids=0 report_longtitude=104.100000 report_latitude=30.600000 report_distance=0',
  ])
})

test('a list of reports begins with its first 20', async () => {
  await answerTo(GetListBXReport, [])
  expect(await valuesAt('/api/Baoxian/GetListBXReport')).toEqual([
    'userid=u1 token=… app_menu= pagesize=20 pageindex=1 farm_code= param_areaid=',
  ])
})

test('the disposal service is asked for the province of the session', async () => {
  await answerTo(GetWhhUrl, ['other'])
  expect(await valuesAt('/api/base/GetWhhUrl')).toEqual(['province=0'])
})

test('self-insurance sends nothing until its server is known', async () => {
  expect(await answerTo(getInit, ['1', 'x'])).toEqual({ code: 0, content: '请求失败！ 0' })
  expect(await valuesAt('/api/Toubao/getInit')).toEqual([])
  storage.set('$tarvi_server', settings.directoryServer)
  expect(await answerTo(getInit, ['1', 'x'])).toEqual({ code: 0, content: '请求出错！ 404' })
  expect(await valuesAt('/api/Toubao/getInit')).toEqual(['token=… area_code=5101 timestamp=1'])
})
