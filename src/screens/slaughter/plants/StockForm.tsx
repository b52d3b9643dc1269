import { CellGroup } from 'vant'
import { reactive } from 'vue'
import { today } from '#blocks/dates'
import { CountField, FormPage, NoteField, type RecordForm, ShownField, useUnsent } from '#blocks/form'
import { useRecord } from '#blocks/record'
import { defineScreen, useResume } from '#platform'
import { asText, readingOnSite, tzapp, useNeed, writingOnSite } from '#requests'

/** A slaughterhouse counts the animals in its pens, and says why they aren't as many as on record. */
export default defineScreen<{ title?: string }>(view => {
  const counted = reactive({ real_cunlan_num: '', reason: '' })
  const book = useRecord(async ask => {
    const data_date = today()
    const found = await ask(tzapp.getJZC, [], readingOnSite)
    return found && { ...found, data_date }
  })
  // The form may stay open overnight.
  const isOld = (): boolean => book.record?.data_date !== today()
  useNeed({ lacks: isOld, get: book.load })
  useResume(() => isOld() && void book.load())
  const draft = useUnsent(counted, { about: ({ real_cunlan_num }) => `${today()} ${real_cunlan_num}头` })
  const heads = (field: keyof tzapp.DayStock): string => `${book.record?.[field] || 0} 头`
  const isRepeated = (): boolean => asText(book.record?.real_cunlan_num) !== ''
  const differs = (): boolean =>
    counted.real_cunlan_num !== '' && Number(counted.real_cunlan_num) !== Number(book.record?.cunlan_num ?? 0)

  const form: RecordForm = {
    draft,
    send(ask) {
      const reason = differs() ? counted.reason : ''
      const count = { ...book.record, ...counted, reason, repeat: Number(isRepeated()) }
      return ask(tzapp.postRealCunlan, [count], writingOnSite)
    },
    done: '提交成功！',
  }

  return () => (
    <FormPage title={view.extras.title ?? '今日数据'} form={form} from={book}>
      <CellGroup inset>
        <ShownField label="日期" value={book.record?.data_date} />
        <ShownField label="今日进厂" value={heads('jinchang_num')} />
        <ShownField label="今日屠宰" value={heads('tuzai_num')} />
        <ShownField label="当前存栏" value={heads('cunlan_num')} />
        {isRepeated() && <ShownField label="今日已盘点" value={heads('real_cunlan_num')} />}
      </CellGroup>
      <CellGroup inset>
        <CountField
          v-model={counted.real_cunlan_num}
          label="实际存栏"
          said="实际存栏"
          placeholder="请填写头数"
          required
        />
        {differs() && (
          <NoteField v-model={counted.reason} label="差异原因" said="差异原因" placeholder="请填写" required />
        )}
      </CellGroup>
    </FormPage>
  )
})
