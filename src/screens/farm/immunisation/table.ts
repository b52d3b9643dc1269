import { app } from '#requests'
import { DATE, PEN, recordTable } from '../frame'

/** A row is one immunisation of a pen, as far as its latest stage. */
export default recordTable<app.ListedImmunisation>({
  load: (ask, filter) => ask(app.GetListImmunehead, filter),
  columns: [
    DATE,
    PEN,
    { label: '疫苗名称', of: row => row.immune_name },
    { label: '期次', of: row => row.immune_order_name },
    { label: '数量', of: row => row.immune_num },
  ],
  details: [
    { label: '免疫日龄', of: row => row.immune_day_age },
    { label: '免疫方法', of: row => row.immune_method },
    { label: '免疫剂量', of: row => `${row.immune_amount}${row.immune_unit}` },
    { label: '生产厂家', of: row => row.factory },
    { label: '批次号', of: row => row.batch_no },
    { label: '免疫人员', of: row => row.immune_person },
  ],
  action: {
    text: '录入下一期',
    run: (row, view) => void view.open('pages/mianyi_form_detail', { extras: { data_id: row.immune_pguid } }),
  },
})
