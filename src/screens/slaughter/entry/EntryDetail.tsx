import { Button } from 'vant'
import { RecordPage, RecordPart, type RecordRow, useRecord } from '#blocks/record'
import { confirm, defineScreen, toast } from '#platform'
import { type Code, codeOf, isAmong, readingOnSite, tzapp, useAsk, writingOnSite } from '#requests'
import { EntryPanel } from '#subjects/certificates'
import { ARRIVAL, confirmsArrival } from './record'
import { ownRelation, roleOf } from './roles'

const answer = (label: string, field: `_${string}` & keyof tzapp.Entry): RecordRow<tzapp.Entry> => ({
  label,
  value: entry => ['否', '是'][codeOf(entry[field] as Code) ?? -1],
  otherwise: '-',
})

const answers = [answer('耳标齐全', '_is_ernoqi'), answer('群体健康', '_is_quntijk')]
const arrival = ARRIVAL.map(([name, question]) => answer(question, `_${name}`))

/** One entry. It can be changed until it has passed its audit, which can be taken back until the next stage begins. */
export default defineScreen<{ instore_id: string }, { get_form_detail(): unknown }>(view => {
  const { instore_id } = view.extras
  const ask = useAsk()
  const { audits } = roleOf(ownRelation())
  const entry = useRecord(ask => ask(tzapp.GetModel, [instore_id], readingOnSite))
  view.functions({ get_form_detail: entry.load })

  const change = () => void view.open('tzpages/jinchang_form', { extras: { instore_id } })

  async function unconfirm(): Promise<void> {
    if (!(await confirm('您确定撤销审核吗？'))) return
    if (!(await ask(tzapp.PostJinchangUnConfirm, [instore_id], writingOnSite))) return
    toast('操作成功！')
    await entry.load()
  }

  function footer({ _instore_status }: tzapp.Entry) {
    if (ownRelation() && isAmong(_instore_status, [0, 2])) {
      return (
        <Button type="primary" onClick={change}>
          {audits ? '修改或审核' : '修改'}
        </Button>
      )
    }
    return audits && codeOf(_instore_status) === 1 && <Button onClick={unconfirm}>撤销审核</Button>
  }

  const body = (record: tzapp.Entry) => (
    <RecordPart>
      <EntryPanel entry={record} more={confirmsArrival() ? [...answers, ...arrival] : answers} />
    </RecordPart>
  )

  return () => <RecordPage title="进厂登记详情" from={entry} v-slots={{ default: body, footer }} />
})
