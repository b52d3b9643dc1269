import { codedChoices, numberedChoices } from '#blocks/form'

/** A line of a road check that is nothing but its value. */
export interface Line<Name extends string = LineName> {
  name: Name
  label: string
  kind?: 'count' | 'amount' | 'money' | 'phone' | 'note' | 'time'
  required?: boolean
}

const lines = <Name extends string>(...all: Line<Name>[]): Line<Name>[] => all

export const LOAD = lines(
  { name: 'anm_type_name', label: '动物/产品种类', required: true },
  { name: 'diaoyun_num', label: '调运数量', kind: 'amount', required: true },
  { name: 'diaoyun_num_unit', label: '单位' },
  { name: 'yongtu', label: '用途' },
  { name: 'startaddr', label: '起运地', kind: 'note', required: true },
  { name: 'endaddr', label: '到达地', kind: 'note', required: true },
)

// Only areas with the extended record ask for the rest.

export const PEOPLE = lines(
  { name: 'huozhu', label: '货主', required: true },
  { name: 'huozhu_telno', label: '货主电话', kind: 'phone' },
  { name: 'deliver_username', label: '承运人', required: true },
  { name: 'deliver_telno', label: '承运人电话', kind: 'phone' },
  { name: 'jiashi_zno', label: '驾驶证号' },
)

export const PAPERS = lines(
  { name: 'qianfa_date', label: '签发日期', kind: 'time' },
  { name: 'chuzheng_danwei', label: '出证单位' },
  { name: 'chuzheng_gfsy', label: '出证官方兽医' },
  { name: 'laiyuan', label: '来源', kind: 'note' },
  { name: 'deliver_toolxd', label: '运载工具消毒' },
  { name: 'ernos', label: '耳标号', kind: 'note' },
  { name: 'qita_zm', label: '其他证明' },
  { name: 'qita_zmno', label: '其他证明编号' },
)

export const FINDINGS = lines(
  { name: 'jiance_num', label: '检查数量', kind: 'amount' },
  { name: 'fangxing_num', label: '放行数量', kind: 'amount' },
  { name: 'tuwang_num', label: '途亡数量', kind: 'count' },
  { name: 'jiancha_qk', label: '检查情况', kind: 'note' },
)

export const HANDLING = lines(
  { name: 'weifa_reason', label: '违法事由', kind: 'note' },
  { name: 'chuli_qk', label: '处理情况', kind: 'note' },
  { name: 'chuli_num', label: '处理数量', kind: 'amount' },
  { name: 'chuli_money', label: '处理费用（元）', kind: 'money' },
  { name: 'xingzheng_cl', label: '行政处理' },
  { name: 'xingzheng_cf', label: '行政处罚' },
  { name: 'chufa_money', label: '处罚金额（元）', kind: 'money' },
  { name: 'whh_clqk', label: '无害化处理情况' },
  { name: 'yinru_glc', label: '引入隔离场' },
  { name: 'yisong_jsbm', label: '移送接收部门' },
)

export const REST = [...PEOPLE, ...PAPERS, ...FINDINGS, ...HANDLING]

export const LINES = [...LOAD, ...REST]

export type LineName = (typeof LINES)[number]['name']

/** Here a no counts 2. */
export const ANSWERS = numberedChoices('是', '否')
export const MARKED = numberedChoices('有', '无')
export const PASSAGES = numberedChoices('放行', '不放行', '扣留')

export const CERTIFICATE_TYPES = codedChoices(['DA', '动物A'], ['DB', '动物B'], ['CA', '产品A'], ['CB', '产品B'])

export const TITLE = '公路检疫检查'
export const SIGNER = '报送人员签字'

/** By the numbers under which the server keeps them. */
export const STRIPS = ['检疫证照片', '现场消毒照片', '现场检查照片']
