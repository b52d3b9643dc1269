import { alert, network, wait } from '#platform'
import {
  type Ask,
  alertOffline,
  answerTo,
  app,
  codeOf,
  type Envelope,
  lostByStatus,
  readJson,
  relogin,
} from '#requests'

const FAILED = '日常表单项目上传失败'

/** Whether the server has the inspection now; if not, the user has been told. */
export async function upload(ask: Ask, inspection: app.DailyInspection): Promise<true | undefined> {
  // Only the answer is read in a way of its own.
  if (!network.connected) return void (await ask(app.PostAddItemPhotos1, [inspection], { offline: alertOffline }))
  const { code, content } = await answerTo(app.PostAddItemPhotos1, [inspection]).finally(wait('正在处理表单数据…'))
  if (code === 200 && lostByStatus(readJson(content))) return void relogin()
  // Without a status the text is the client's own, such as that a photo is lost.
  const reason = code === 200 ? refusalIn(content) : (!code && content) || FAILED
  return reason ? void alert(reason) : true
}

/**
 * Servers answer a success with any word or none, but a refusal with an envelope. A page comes from something on the way,
 * such as a network that wants a login.
 */
function refusalIn(body: string): string | undefined {
  if (/^\s*(<|null\s*$)/.test(body)) return FAILED
  const { status, msg } = readJson<Envelope>(body) ?? {}
  return Number(codeOf(status)) <= 0 ? msg || FAILED : undefined
}
