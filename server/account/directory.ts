/*
 * Answers the address, area and platform lookups from fixed data and from the question itself,
 * storing nothing. Quick number 1001 finds the one platform; any other is refused.
 */
import type { app } from '#requests'
import { answer, forAnyone, Refusal } from '../core'

/**
 * One handler serves four paths, so they can't disagree; it hands back the `base` that came with
 * the question.
 */
const whereIsTheServer = forAnyone<typeof app.GetServerAddr>(({ base }) => base)

/** The directory server and the address lookup. */
answer({
  'GET /ip': () => ({ cip: '203.0.113.7', cname: '青林省' }),
  'GET /api/Base/GetServerAddr': whereIsTheServer,
  'GET /api/Base/GetServerAddrFSY': whereIsTheServer,
  'GET /api/Base/GetDunavServerAddr': whereIsTheServer,
  'GET /api/Base/GetSirkoServerAddr': whereIsTheServer,
  'GET /api/System/GetVukArea': forAnyone<typeof app.GetVukArea>(() => [
    { value: '00000000-0000-0000-0000-000000000001', text: '青林省' },
    { value: '00000000-0000-0000-0000-000000000017', text: '东河省' },
  ]),
  'GET /api/Base/GetPlatformInfoByQuickNo': forAnyone<typeof app.GetPlatformInfoByQuickNo>(({ value }) =>
    value('quick_no') === '1001'
      ? { status: 1, result: { value: '00000000-0000-0000-0000-000000000001', text: '青林省平台' } }
      : new Refusal('快捷编码不存在！'),
  ),
})
