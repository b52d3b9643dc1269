import { alert, perhapsStored } from '#platform'
import { type Ask, app, type Envelope, lostByStatus, uploading } from '#requests'

const FAILED = '日常表单项目上传失败'

/** Resolves with nothing unless the server has the inspection now; the user has been told then. */
export const upload = (ask: Ask, inspection: app.DailyInspection): Promise<Envelope | undefined> =>
  ask(app.PostAddItemPhotos1, [inspection], {
    ...uploading,
    lost: lostByStatus,
    refused: reply => alert(reply.msg || FAILED),
    // Without a status the text is the client's own, such as that a photo is lost.
    failed: (reason, status, mayBeStored) =>
      alert(status ? (mayBeStored ? perhapsStored(FAILED) : FAILED) : reason || FAILED),
  })
