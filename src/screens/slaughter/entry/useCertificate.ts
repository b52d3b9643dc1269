import { ref, watch } from 'vue'
import { isCertificateLength } from '#blocks/form'
import { picker } from '#blocks/pickers'
import { alert, confirm, runtime, toast, useView } from '#platform'
import {
  alertOnSite,
  app,
  app_qov,
  asText,
  type Envelope,
  getState,
  LOGGED_OUT_SHORT,
  type Policy,
  tzapp,
  unlessDone,
  useAsk,
  useNewestAsk,
  whenStatus,
  writingOnSite,
} from '#requests'
import { optional } from './keptChoices'
import { certified, type EntryRecord, headCountIn } from './record'

/** Animals may not enter before their carrier has ended the trip. */
export async function offerCall(opening: string, { from_username, from_usertelno }: tzapp.Carrier): Promise<void> {
  const text = `${opening}请联系${from_username ?? ''}（${from_usertelno ?? ''}）结束行程`
  if (await confirm(text, { yes: '拨打', no: '知道了' })) runtime.dial(asText(from_usertelno))
}

/** The ear tags of the certificate that the record names at the moment, and never those of another. */
function useEarTags(record: EntryRecord) {
  const ask = useAsk()
  const earTags = ref('')
  watch(
    () => record.quarantine_no,
    async number => {
      earTags.value = ''
      const reply = isCertificateLength(number)
        ? await ask(tzapp.GetErnoByDWNo, [number], {
            ...optional,
            lost: reply => reply === null,
            isRefusal: unlessDone,
          })
        : undefined
      if (reply && number === record.quarantine_no) earTags.value = reply.result ?? ''
    },
    { immediate: true },
  )
  return earTags
}

/** The ways in which a certificate gets into an entry. */
export function useCertificate(record: EntryRecord, instore_guid: string) {
  const view = useView()
  const ask = useNewestAsk()

  function takeRead(reply?: Pick<tzapp.CertificateReply, 'status' | 'jianyi_info'>): unknown {
    if (unlessDone(reply)) return
    const { hege_no, deliver_from, deliver_num, huozhu } = reply?.jianyi_info ?? {}
    const read = certified(hege_no, deliver_from, headCountIn(deliver_num), huozhu)
    // A certificate of which nothing is known hasn't been read.
    return Object.values(read).some(Boolean) ? Object.assign(record, read) : alertOnSite('')
  }

  const choose = (): unknown =>
    picker('tzpages/choose-fzzwzj-main', 'formpage_get_choosed_fzzwzj')(
      view,
      { instore_guid, choosed_fzzwguid: record.fzzw_guid },
      (fzzw_guid, ...certificate) => Object.assign(record, certified(...certificate), { fzzw_guid }),
    )

  async function search(): Promise<void> {
    const number = record.quarantine_no.trim()
    if (!number) return toast('请先输入检疫证号！')
    const found = await ask(app_qov.GetJYInfoByJYZHOrCPH, ['jinchang', number, '', getState().cp_guid, ''], {
      wait: '',
      relogin: LOGGED_OUT_SHORT,
      failed: alertOnSite,
      offline: () => toast('无网络，无法检索！'),
    })
    if (!found) return
    if (!found.quarantine_no) return toast('未检索到相应值！')
    if (found.quarantine_no === 'xc_no_end') return offerCall('当前检疫证号有行程未结束，不允许进厂!', found)
    toast('检索成功！')
    const read = certified(found.quarantine_no, found.origin_from, found.diaoyun_num, found.huozhu)
    Object.assign(record, read, { found: { quarantine_no: read.quarantine_no, from_id: asText(found.from_id) } })
  }

  const reading: Policy = {
    wait: '识别中...',
    lost: whenStatus(-9),
    relogin: LOGGED_OUT_SHORT,
    offline: () => alertOnSite('失败失败！'),
    failed: () => alertOnSite('失败失败！'),
    refused: reply => alertOnSite((reply as Envelope).msg ?? ''),
  }
  const scan = (): unknown =>
    picker('tzpages/barcode_scan', 'scaned')(view, {}, async (code = '') =>
      takeRead(await ask(app.GetWebRecognizeResult, [code], reading)),
    )

  async function parse(): Promise<void> {
    const number = record.quarantine_no.trim()
    if (!isCertificateLength(number)) return alert('请正确填写检疫证号后再解析！')
    const offline = () => alertOnSite('网络无连接无法解析！')
    // It is asked without a login, so none can be lost.
    takeRead(await ask(tzapp.GetDWZInfo, [number], { ...writingOnSite, wait: '', offline, lost: () => false }))
  }

  return { earTags: useEarTags(record), choose, search, scan, parse }
}

export type Certificate = ReturnType<typeof useCertificate>
