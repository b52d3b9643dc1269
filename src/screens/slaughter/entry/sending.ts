import { CONFIRM_FORM } from '#blocks/form'
import { type Address, alert, confirm, hasScreen, type View, yesOrNo } from '#platform'
import { type Ask, asText, codeOf, type Envelope, signedAs, tzapp, uploadingOnSite } from '#requests'
import type { PhotoItems } from './photoItems'
import type { EntryRecord } from './record'
import type { EntryButton } from './roles'
import { offerCall } from './useCertificate'

type Opener = Pick<View, 'open' | 'close'>

const data_title = 'jinchang_form'
export const questionOf = ({ is_confirm }: EntryButton) =>
  is_confirm === 1 ? '您确定完成且审核吗？审核后将不允许再更改进厂信息！' : CONFIRM_FORM

export function sendEntry(
  ask: Ask,
  view: Opener,
  { signature, ...record }: EntryRecord & Record<'cp_guid' | 'instore_guid', string>,
  photos: PhotoItems,
  { is_confirm }: EntryButton,
) {
  const signed = { ...record, ...signedAs('jdy_sign', signature) }
  return ask(tzapp.PostJinchang115, [{ ...signed, ...photos.toSend(), is_confirm: is_confirm ? 1 : 0 }], {
    ...uploadingOnSite,
    wait: '图片上传可能较慢，请耐心等待…',
    offline: () => alert('网络无连接，无法操作！'),
    refused: reply => tellRefusal(view, reply),
  })
}

async function tellRefusal(view: Opener, reply: Envelope): Promise<unknown> {
  if (codeOf(reply.status) === -3) return offerCall('当前检疫证号有行程未结束，不允许进厂！', reply.result ?? {})
  if (codeOf(reply.status) !== -2) return uploadingOnSite.refused?.(reply)
  if ((await yesOrNo(reply.msg ?? '', { yes: '查看详情', no: '知道了' })) === false) return
  return view.open('tzpages/common-main', {
    id: 'common-main(jinchangform)',
    reuse: true,
    extras: {
      title: '动物检疫证号查重',
      list_page: 'jingchang_list_sub',
      data_title: data_title + asText(reply.result),
    },
  })
}

/** The urgent slaughter and the disposal that the server has opened for a new entry, by their ids. */
const followUpsIn = (result: unknown): string[] => (typeof result === 'string' ? result.split(';') : [])

/** Asks whether to complete a request now. While its form is missing, the user reads that the request stays open. */
async function completes(request: string, amount: string, form: Address): Promise<boolean> {
  if (hasScreen(form)) return confirm(`进厂有${amount}，需要完善${request}表单？`)
  await alert(`进厂登记已保存，${request}尚待完善。`)
  return false
}

export async function offerEmergency(view: Opener, result: unknown): Promise<void> {
  const [jizai_id] = followUpsIn(result)
  if (jizai_id && (await completes('急宰申请', '急宰数量', 'tzpages/jzsq_form'))) {
    await view.open('tzpages/jzsq_form', { extras: { jizai_id, data_title } })
  } else await offerDisposal(view, result)
}

export async function offerDisposal(view: Opener, result: unknown): Promise<void> {
  const [, disposal_id] = followUpsIn(result)
  if (disposal_id && (await completes('无害化申请', '不合格数量', 'tzpages/whhcl_form'))) {
    await view.open('tzpages/whhcl_form', { extras: { disposal_id, param_action: 'auto_submit', data_title } })
  } else view.close()
}
