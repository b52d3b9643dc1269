import { beforeEach, expect, test } from 'vitest'
import { storage } from '#platform'
import { settings } from '#settings'
import { arrived, arrives, breakServer } from '#tests/client'
import { PostAddSonuser } from '../account/subAccounts'
import { answerTo } from '../core/ask'
import { setState, WORKING_AREA } from '../core/session'
import { PostAddWhh } from './disposal'
import { GetLisEartag } from './earTags'
import { PostAddFoodfeed } from './feed'
import { PostAddJyXsck } from './feedSupply'
import { GetListProduct } from './production'
import { GetPurchaseItem, GetPurchaseList } from './purchases'
import { PostAddDrugfeed } from './vetDrugs'

beforeEach(async () => {
  storage.set('$Kestrav_server', settings.directoryServer)
  storage.set(WORKING_AREA.id, 'town')
  setState({ userid: 'u1', token: 't', area_id: 'county', farm_guid: 'own' })
})

const drug = { drug_good_name: '药', feed_amount: 2, feed_unit: '瓶', feed_method: '口服' }
const feed = { colony_guid: 'pen', date: '2026-01-02' }
const ASKER = 'userid=u1 token=…'
const FARM = 'userid=u1 farm_guid=own token=…'

test.for<[what: string, call: () => void, request: string]>([
  [
    'another farm than the own',
    () => GetListProduct(0, 0, '2026-01-01', '2026-01-31', 'other', 'log', 'pen'),
    `GET Kestrav/GetListProduct ${ASKER} farm_guid=other area_id=town pagesize=20 pageindex=1 startdate=2026-01-01 enddate=2026-01-31 loginfo=log colony_guid=pen`,
  ],
  [
    'the farm of purchases',
    () => GetPurchaseList('疫苗', 10, 2, '', '', '苗', 'other'),
    `GET Kestrav/GetPurchaseList ${ASKER} farm_guid=other area_id=town appflag=vandu searchtxt=苗 goods_type=疫苗 PageSize=10 PageIndex=2 startdate= enddate=`,
  ],
  [
    'ear tags in two states',
    () => GetLisEartag('1,2'),
    `GET Kestrav/GetLisEartag ${FARM} eartag_state=1,2 pagesize=20 pageindex=1 start_erno= erno_cnt=0 tbname= tbguid= anm_name=`,
  ],
  [
    'a new sub-account',
    () => PostAddSonuser({ account: 'son' }),
    `POST Users/PostAddSonuser iswx=0 ${ASKER} cp_guid=own area_id=county sonuserid=0 account=son isforbid= role= username= note= town=`,
  ],
  ['a dealer’s delivery', () => PostAddJyXsck({ b: 1, a: 2 }), 'POST SLProc/PostAddJyXsck b=1 a=2'],
  [
    'use of a vet drug',
    () => PostAddDrugfeed({ ...feed, ...drug }),
    `POST Kestrav/PostAddDrugfeed_v134 ${FARM} buy_id=0 drug_guid=0 colony_guid=pen date=2026-01-02 drug_good_name=药 feed_amount=2 feed_unit=瓶 feed_method=口服 factory_name=0 batch_no=0 del_file_ids=0 upload_photo_count=0`,
  ],
  [
    'an empty list of feed',
    () => PostAddFoodfeed({ ...feed, feeds_json: [] }),
    `POST Kestrav/PostAddFoodfeed ${FARM} food_guid=0 colony_guid=pen date=2026-01-02 date_end=0 feeds_json=[] del_file_ids=0 upload_photo_count=0`,
  ],
  [
    'no list of feed',
    () => PostAddFoodfeed(feed),
    `POST Kestrav/PostAddFoodfeed ${FARM} food_guid=0 colony_guid=pen date=2026-01-02 date_end=0 feeds_json=0 del_file_ids=0 upload_photo_count=0`,
  ],
])('%s arrives as the server expects it', arrives)

test('a failed look into the stock says only what went wrong', async () => {
  await breakServer({ path: '/api/Kestrav/GetPurchaseItem', status: 500 })
  expect(await answerTo(GetPurchaseItem, ['疫苗'])).toEqual({ code: 0, content: '请求出错！' })
})

const disposal = { ...feed, whh_num: 1, dead_reason: '病死', whh_method: '深埋' }

test.for([
  ['stored with any word', { body: 'ok' }, { code: 200, content: '{"status":1}' }],
  ['stored in words of its own', { body: '{"success":true}' }, { code: 200, content: '{"status":1}' }],
  ['not reached', { body: '<!DOCTYPE html>' }, { code: 200, content: '<!DOCTYPE html>' }],
  ['refused', { body: '{"status":-1}' }, { code: 200, content: '{"status":-1}' }],
  ['lost login', { status: 502, body: '<html>' }, { code: 502, content: '请求失败！502', mayBeStored: true }],
] as const)('a disposal is stored unless the server says no: %s', async ([, fault, expected]) => {
  await breakServer({ path: '/api/Kestrav/PostAddWhh', ...fault })
  expect(await answerTo(PostAddWhh, [disposal])).toEqual(expected)
})

test('without a farm in the session no record goes out', async () => {
  setState({ userid: 'u1', token: 't' })
  expect(await answerTo(PostAddWhh, [disposal])).toMatchObject({ code: 0 })
  expect(await arrived('/api/Kestrav/PostAddWhh')).toEqual([])
})
