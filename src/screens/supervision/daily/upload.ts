import { alert, network, wait } from '#platform'
import { alertOffline, answerTo, app, type Envelope, readJson } from '#requests'

const FAILED = '日常表单项目上传失败'

/** Whether the server has the inspection now; if not, the user has been told. */
export async function upload(record: app.DailyInspection): Promise<true | undefined> {
  if (!network.connected) return void alertOffline()
  const { code, content } = await answerTo(app.PostAddItemPhotos1, [record]).finally(wait('正在处理表单数据…'))
  const reason = code === 200 ? refusalIn(content) : FAILED
  return reason ? void alert(reason) : true
}

/** Servers answer a success with any body at all, but a refusal with an envelope. */
function refusalIn(body: string): string | undefined {
  const { status, msg } = readJson<Envelope>(body) ?? {}
  return Number(status) < 0 ? msg || FAILED : undefined
}
