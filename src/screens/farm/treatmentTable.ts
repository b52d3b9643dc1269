import { app } from '#requests'
import { DATE, PEN, recordTable } from './frame'

export default recordTable<app.ListedTreatment>({
  load: (ask, filter) => ask(app.GetListZhenliao, filter),
  columns: [
    DATE,
    PEN,
    { label: '病名', of: row => row.ill_name },
    { label: '数量', of: row => row.ill_num },
    { label: '结果', of: row => row.cure_result },
  ],
  details: [
    { label: '兽药', of: row => row.drug_name },
    { label: '用药方法', of: row => row.cure_method },
    { label: '诊疗人员', of: row => row.zhenliao_person },
    { label: '耳标号', of: row => row.ernos?.replaceAll(',', ' ') },
  ],
})
