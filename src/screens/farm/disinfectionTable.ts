import { app } from '#requests'
import { DATE, PEN, recordTable } from './frame'

export default recordTable<app.ListedDisinfection>({
  load: (ask, filter) => ask(app.GetListXiaodu, filter),
  columns: [
    DATE,
    PEN,
    { label: '消毒药', of: row => row.xiaodu_drug },
    { label: '用量', of: row => `${row.xiaodu_amount}${row.xiaodu_unit}` },
  ],
  details: [
    { label: '消毒方法', of: row => row.xiaodu_method },
    { label: '备注', of: row => row.remark },
  ],
})
