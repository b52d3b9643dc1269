import { LAST_LINES, printable, printedPicture } from '#blocks/phone'
import type { app } from '#requests'

const LONGEST_TAGS = 50

function earTagsOf({ ernos_handled, erbiaonos }: app.Declaration): string {
  const tags = ernos_handled || erbiaonos || '无'
  return tags.length < LONGEST_TAGS ? tags : `${tags.slice(0, LONGEST_TAGS)}等`
}

const line = (label: string, value: unknown): string => `${label}：${printable(value)}`

/** What the owner takes along after a passed inspection, line by line. */
export const receiptOf = (one: app.Declaration): string[] => [
  '<title>检疫申报回执单</title>',
  `<qrcode>${printable(one.cdjy_no)}</qrcode>`,
  '<line-height>40</line-height>',
  line('申报单号', one.cdjy_no),
  line('申报日期', one.create_time),
  '',
  line('货主姓名', one.huozhu),
  line('货主联系电话', one.hz_telno),
  line('货主身份证', one.hz_idcard),
  line('畜主姓名', one.responsor),
  line('畜主联系电话', one.telno),
  ...(one.truck_guid ? [line('承运人姓名', one.driver_name), line('承运人联系电话', one.driver_telno)] : []),
  line('动物种类', one.zhonglei),
  line('数量', one.shenqing_cnt),
  line('用途', one.yongtu),
  line('运载车牌号', one.deliver_toolno),
  line('启运地点', one.qiyun),
  line('到达地点', one.daoda),
  line('牲畜耳标号码', earTagsOf(one)),
  '',
  // Without it, pictures after a long text aren't printed.
  '<clear></clear>',
  line('检疫日期', one.inspect_time),
  line('检疫合格数', one.pass_num),
  line('检疫人', one.audit_user),
  '协检员签名：',
  ...printedPicture(one.jdysign),
  ...LAST_LINES,
]
