import type { tzapp } from '../../src/requests'
import { answer, enveloped, keepFile, lookup, now, Refusal, stateOf, textOf } from '../core'

interface Disinfection {
  xiaodu_guid: string
  cp_guid: string
  xiaodu_method: string
  input_username: string
  input_time: string
  photos: string[]
}

const METHODS = ['喷雾消毒', '冲洗消毒', '浸泡消毒', '熏蒸消毒']

/** What slaughterhouses have recorded, the newest first. */
export const disinfections = stateOf((): Disinfection[] => [])

answer({
  'GET /api/TZBase/GetXDQK': lookup<typeof tzapp.GetXDQK>(() => METHODS.map(text => ({ value: text, text }))),
  'POST /api/TZZaiqian/PostAddXiaodu': enveloped<typeof tzapp.PostAddXiaodu>((asked, { username }) => {
    const [cp_guid, xiaodu_method] = [textOf(asked, 'cp_guid'), textOf(asked, 'xiaodu_method')]
    if (!cp_guid) return new Refusal('账号未关联屠宰场！')
    if (!METHODS.includes(xiaodu_method)) return new Refusal('消毒情况不正确！')
    if (asked.files.length !== Number(asked.value('upload_photo_count'))) return new Refusal('照片上传不完整！')
    disinfections(asked).unshift({
      xiaodu_guid: crypto.randomUUID(),
      cp_guid,
      xiaodu_method,
      input_username: username,
      input_time: now(),
      photos: [...asked.contents.values()].map(file => keepFile(asked, file)),
    })
  }),
})
