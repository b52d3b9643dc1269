import { CellGroup } from 'vant'
import { reactive } from 'vue'
import { today } from '#blocks/dates'
import { amountIn, CountField, FormPage, NoteField, type RecordForm, ShownField, useUnsent } from '#blocks/form'
import { useRecord } from '#blocks/record'
import { defineScreen, useResume } from '#platform'
import { asText, readingOnSite, tzapp, useNeed, writingOnSite } from '#requests'

/** A slaughterhouse counts the animals in its pens, and says why they aren't as many as on record. */
export default defineScreen<{ title?: string }>(view => {
  /** `book` is what was on record on the day of the count, and stays with it once that was sent in vain. */
  const record = reactive({ day: today(), book: {} as tzapp.StockCount, real_cunlan_num: '', reason: '' })
  const { book } = record
  const draft = useUnsent(record, {
    about: ({ book, real_cunlan_num }) => `${book?.data_date ?? ''} ${amountIn(real_cunlan_num, '头')}`,
  })
  const loaded = useRecord(
    async ask => {
      const data_date = today()
      const found = await ask(tzapp.getJZC, [], readingOnSite)
      return found && { ...found, data_date }
    },
    found => draft.waits() || found.data_date !== record.day || Object.assign(book, found),
  )
  // The form may stay open overnight.
  const isOld = (): boolean => !draft.waits() && book.data_date !== record.day
  useNeed({ lacks: isOld, get: loaded.load })
  useResume(() => isOld() && void loaded.load())
  const heads = (field: keyof tzapp.DayStock): string => `${book[field] || 0} 头`
  const isRepeated = (): boolean => asText(book.real_cunlan_num) !== ''
  const differs = (): boolean =>
    record.real_cunlan_num !== '' && Number(record.real_cunlan_num) !== Number(book.cunlan_num ?? 0)

  const form: RecordForm = {
    draft,
    send(ask) {
      const { real_cunlan_num } = record
      const reason = differs() ? record.reason : ''
      const count = { ...book, real_cunlan_num, reason, repeat: Number(isRepeated()) }
      return ask(tzapp.postRealCunlan, [count], writingOnSite)
    },
    done: '提交成功！',
  }

  return () => (
    <FormPage title={view.extras.title ?? '今日数据'} form={form} from={loaded}>
      <CellGroup inset>
        <ShownField label="日期" value={book.data_date} />
        <ShownField label="当日进厂" value={heads('jinchang_num')} />
        <ShownField label="当日屠宰" value={heads('tuzai_num')} />
        <ShownField label="当日存栏" value={heads('cunlan_num')} />
        {isRepeated() && <ShownField label="当日已盘点" value={heads('real_cunlan_num')} />}
      </CellGroup>
      <CellGroup inset>
        <CountField
          v-model={record.real_cunlan_num}
          label="实际存栏"
          said="实际存栏"
          placeholder="请填写头数"
          required
        />
        {differs() && (
          <NoteField v-model={record.reason} label="差异原因" said="差异原因" placeholder="请填写" required />
        )}
      </CellGroup>
    </FormPage>
  )
})
