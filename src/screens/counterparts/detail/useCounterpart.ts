import { isThere, type LoadedRecord, useRecord } from '#blocks/record'
import { type Answers, alert, call, useView } from '#platform'
import { type Ask, app, codeOf, isSameId, never } from '#requests'

declare module '#platform' {
  interface Answers {
    /** The counterpart has changed, and is read again. */
    get_cp_info(): unknown
  }
}

export interface DetailFunctions extends Pick<Answers, 'get_cp_info'> {
  /** Something has happened to a counterpart: if it is this one it is read again, and otherwise the view closes. */
  makeWayFor(cp_guid: string): void
}

/** How a counterpart is found: by its id, or with the start "scan" by the `result` of reading the code at its door. */
export interface Sought {
  data_id?: string | null
  start?: string | null
  result?: string
}

/** The counterpart that a view shows. The scanner that read its code goes on if the code is nobody's. */
export function useCounterpart(
  { data_id, start, result = '' }: Sought,
  scanner: 'pages/barcode_scanm' | 'barcode_scan' = 'pages/barcode_scanm',
): LoadedRecord<app.Counterpart> {
  const view = useView<DetailFunctions>()
  let found: string | undefined

  async function byId(ask: Ask): Promise<app.Counterpart | undefined> {
    const reply = await ask(app.GetCpInfo, [found ?? data_id ?? '', ''], { lost: never })
    return found && !isThere(reply) ? undefined : reply
  }

  async function get_cp_info_by_qr(ask: Ask): Promise<app.Counterpart | undefined> {
    const reply = await ask(app.GetCpInfoByQR, [result], { refused: ({ msg }) => scanAgain(msg) })
    return codeOf(reply?.status) === 1 ? reply?.cpinfo : undefined
  }

  async function scanAgain(reason?: string | null): Promise<void> {
    await alert(reason || '此监管对象不存在或二维码错误！')
    call(scanner, 'scanSwitch')
    view.close()
  }

  const counterpart = useRecord(
    ask => (start === 'scan' && !found ? get_cp_info_by_qr(ask) : byId(ask)),
    ({ cp_guid }) => (found = cp_guid),
  )
  view.functions({
    get_cp_info: counterpart.load,
    makeWayFor(cp_guid) {
      if (isSameId(cp_guid, found ?? data_id)) void counterpart.load()
      else view.close()
    },
  })
  return counterpart
}
