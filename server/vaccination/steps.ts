/*
 * Serves the lists, details and audit steps of vaccine and ear tag documents. answerFor runs once
 * for each pairing of goods and way, and builds its routes from the words it is given. Every
 * change of status goes through step, which checks the document, the user's right and the present
 * status before moveTo is called.
 */
import type { app_fyym } from '#requests'
import { type Asked, answer, enveloped, keepSignature, Refusal, type User } from '../core'
import { earTagDocuments, type Kept, moveTo, vaccineDocuments, type Way } from './documents'
import { pageFor } from './page'

type Requests = Required<app_fyym.DocumentRequests<object>>
type Status = app_fyym.AuditStatus

/** The vaccinator does everything, an administrator audits, and everybody else reads. */
const RIGHTS: Record<string, string[]> = { YM: ['submit', 'audit', 'receive'], GLY: ['audit'] }
const rightsOf = ({ userType }: User): string[] => RIGHTS[userType] ?? []

/**
 * The statuses from which each right may act. An outgoing document runs O, S, Y1, Y; others go
 * from S straight to Y. A refusal, N or N1, can be submitted again, while F and Y stand in no list
 * and so are final here.
 */
const WAITING_FOR: Record<string, Status[]> = { submit: ['O', 'N', 'N1'], audit: ['S'], receive: ['Y1'] }

const UNKNOWN = new Refusal('单据不存在！')

/**
 * Reading and changing routes may have different names: with 'In' and 'XmjIn' the list is
 * GetInList, but submitting is XmjInSendToAudit.
 */
function answerFor(all: (asked: Asked) => Kept<object>[], way: Way, read: string, moved = read): void {
  const documents = (asked: Asked): Kept<object>[] => all(asked).filter(document => document.way === way)
  const asksFor = (asked: Asked) => documents(asked).find(({ id }) => id === asked.value('id'))

  const step = (
    right: string,
    status: Status,
    event: string,
    act?: (document: Kept<object>, asked: Asked) => unknown,
  ) =>
    enveloped<Requests['submit']>((asked, user) => {
      const document = asksFor(asked)
      const reason = asked.value('reason')
      if (!document) return UNKNOWN
      if (!rightsOf(user).includes(right)) return new Refusal('没有操作权限！')
      // Stops a step that was already taken, such as submitting a document that has reached S.
      if (!WAITING_FOR[right]?.includes(document.AuditStatus)) return new Refusal('单据状态已变更！')
      if (right === 'receive' && document.cp_guid) return new Refusal('该单据由养殖场接收！')
      if (['F', 'N', 'N1'].includes(status) && !reason) return new Refusal('请填写原因！')
      // A Refusal from act takes the place of the move, so the status stays; undefined lets moveTo
      // run.
      return act?.(document, asked) ?? moveTo(document, status, `${user.username}${event}`, reason)
    })

  function sign(document: Kept<object>, asked: Asked): Refusal | undefined {
    document.SignPath = keepSignature(asked, 'ImageData')
    return document.SignPath ? undefined : new Refusal('缺少审核人签字！')
  }

  answer({
    [`GET /api/AppYm/Get${read}List`]: enveloped<Requests['list']>(asked =>
      pageFor(
        asked,
        documents(asked).filter(document => wordsOf(document).includes(asked.value('keywords'))),
      ),
    ),
    [`GET /api/AppYm/Get${read}Detail`]: enveloped<Requests['detail']>(asked => asksFor(asked) ?? UNKNOWN),
    [`GET /api/AppYm/${moved}SendToAudit`]: step('submit', 'S', '提交审核'),
    [`GET /api/AppYm/${moved}AuditCancel`]: step('submit', 'F', '作废'),
    [`POST /api/AppYm/${moved}AuditYes`]: step('audit', way === 'out' ? 'Y1' : 'Y', '审核通过', sign),
    [`GET /api/AppYm/${moved}AuditNo`]: step('audit', 'N', '审核不通过'),
  })
  if (way === 'waste') return
  answer({
    [`GET /api/AppYm/Get${read}AuditHistory`]: enveloped<Requests['history']>(asked => asksFor(asked)?.history),
  })
  if (way === 'in') return
  // 'Out' becomes an empty prefix and 'EBOut' becomes 'EB', which gives AcceptAndIn and
  // EBAcceptAndIn.
  const goods = read.replace('Out', '')
  answer({
    [`GET /api/AppYm/${goods}AcceptAndIn`]: step('receive', 'Y', '接收入库'),
    [`GET /api/AppYm/${goods}RefuseAccpet`]: step('receive', 'N1', '拒绝接收'),
  })
}

/**
 * The text that keywords are searched in. It is a const, so it has to be set before a list is
 * requested.
 */
const wordsOf = ({ FromEnterName, ToEnterName, OutEnterName, way, Detail }: Kept<Partial<app_fyym.Vaccine>>): string =>
  [FromEnterName, way === 'waste' ? OutEnterName : ToEnterName, ...Detail.map(({ PdtName }) => PdtName)].join(' ')

answerFor(vaccineDocuments, 'in', 'In', 'XmjIn')
answerFor(vaccineDocuments, 'out', 'Out', 'XmjOut')
answerFor(vaccineDocuments, 'waste', 'Waste')
answerFor(earTagDocuments, 'in', 'EBIn')
answerFor(earTagDocuments, 'out', 'EBOut')
answerFor(earTagDocuments, 'waste', 'EBWaste')

answer({ 'GET /api/AppYm/GetAccess': enveloped<typeof app_fyym.GetAccess>((_, user) => rightsOf(user)) })
