import { app } from '#requests'
import { DATE, PEN, recordTable } from './frame'

export default recordTable<app.ListedVetDrug>({
  load: (ask, filter) => ask(app.GetListDrugfeed, filter),
  columns: [
    DATE,
    PEN,
    { label: '兽药', of: row => row.drug_good_name },
    { label: '用量', of: row => row.feed_amount + row.feed_unit },
  ],
  details: [
    { label: '给药方式', of: row => row.feed_method },
    { label: '生产厂家', of: row => row.factory_name },
    { label: '批号', of: row => row.batch_no },
  ],
})
