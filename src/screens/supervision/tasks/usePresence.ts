import { reactive } from 'vue'
import { usePosition } from '#blocks/phone'
import { picker } from '#blocks/pickers'
import { position, toast, useView } from '#platform'
import { app, codeOf, getState, unlessDone, useNewestAsk } from '#requests'

/** What the scanner answers. With the code 1 it has filled in everything itself. */
type Scanned = Omit<app.PresenceProof, 'qrcode'> & { code: unknown; result: string }

export type Presence = ReturnType<typeof usePresence>

/** Where the official stands, and the proof of it: the server compares the code at the gate with the position. */
export function usePresence(task_guid: string, cp_guid: string) {
  const view = useView()
  const ask = useNewestAsk()
  const isAsked = codeOf(getState().ifscan) === 1
  const place = usePosition()

  const presence = reactive({
    isAsked,
    /** No work item opens meanwhile. */
    locked: isAsked,
    verdict: undefined as { text: string; passed: boolean } | undefined,
    place,
    notLocated: false,
    locate,
    scan(): void {
      void picker('pages/barcode_scan2', 'scaned')(view, {}, scaned)
    },
  })

  async function locate(): Promise<void> {
    presence.notLocated = false
    presence.notLocated = !(await position.fix())
  }

  async function scaned(text = ''): Promise<void> {
    const { code, result: qrcode, ...told }: Scanned = JSON.parse(text)
    if (codeOf(code) === 1) await verify({ ...told, qrcode })
    else if (codeOf(code) === 0) {
      await locate()
      await verify({ task_guid, cp_guid, qrcode, longitude: place.longitude, latitude: place.latitude })
    }
  }

  async function verify(proof: app.PresenceProof): Promise<void> {
    const reply = await ask(app.getVerifyLocation, [proof], {
      wait: '正在比对位置信息，请稍后…',
      isRefusal: unlessDone,
      refused: ({ result }) => tell(result || '验证出错！', false),
    })
    if (!reply) return
    presence.locked = false
    tell('验证通过', true)
  }

  function tell(text: string, passed: boolean): void {
    presence.verdict = { text, passed }
    toast(text)
  }

  view.functions({ scaned })
  void locate()
  return presence
}
