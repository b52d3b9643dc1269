import { Label } from '#blocks/list'
import { dialBusiness } from '#blocks/phone'
import { ofCategory, photoRow, type RecordRow, signatureRow } from '#blocks/record'
import type { app_qov } from '#requests'
import { FILES, markOf } from './applications'

type Application = app_qov.FilingApplication
type Line = RecordRow<Application>

const line = (label: string, value: keyof Application): Line => ({ label, value, otherwise: '-' })

const photos = (label: string, category: number): Line =>
  photoRow(label, ({ photo_list }) => ofCategory(photo_list, category))

const signature = (label: string, category: number): Line =>
  signatureRow(label, ({ photo_list }) => ofCategory(photo_list, category).at(-1)?.file_path)

export const farm: Line[] = [
  line('养殖场名称', 'ddd_name'),
  { label: '状态', value: one => <Label {...markOf(one.ddd_state)} />, when: one => markOf(one.ddd_state).text },
  line('备案编号', 'ddd_docsn'),
  line('养殖场省份', 'ddd_area'),
  line('企业地址', 'ddd_addr'),
  line('联系人', 'ddd_contact'),
  { ...line('联系电话', 'ddd_telno'), open: one => () => dialBusiness(one.ddd_telno) },
  { label: '年出栏量', value: 'ddd_niannum' },
  { label: '防疫合格证号', value: 'ddd_renzheng' },
  { label: '审核机关', value: 'ddd_auditorg' },
  photos('备案表照片', FILES.form),
  photos('动物防疫合格证照片', FILES.certificate),
]

export const applicant: Line[] = [
  line('屠宰场名称', 'cp_name'),
  line('定点代码', 'tzc_code'),
  line('负责人', 'cp_responsor'),
  line('电话', 'cp_telno'),
  line('地址', 'cp_addr'),
  { label: '规模', value: 'cp_scale' },
  { label: '申请人', value: 'create_username' },
  { label: '申请时间', value: 'create_time' },
  signature('申请人签名', FILES.applicant),
]

const audit = (label: string, stage: 'audit1' | 'audit2'): Line => ({
  label,
  value: one => [one[`${stage}_username`], one[`${stage}_time`]].join(' '),
  when: one => Number(one[`${stage}_userid`]) > 0,
})

export const audits: Line[] = [
  audit('初审', 'audit1'),
  signature('初审签名', FILES.firstAudit),
  audit('终审', 'audit2'),
  signature('终审签名', FILES.finalAudit),
  { label: '不通过原因', value: 'audit_remark', when: one => one.audit_remark },
]
