/** What the pictures of a filing show; a picture's `file_tbtype` counts them from 1. */
const pic_fl = [
  '营业执照',
  '身份证',
  '厂区大门',
  '舍内照片',
  '清粪设施',
  '粪污收集储存设施',
  '运输或初步处理设施',
  '还田协议',
  '第三方清运合同',
  '养殖场布局图',
]

export const categoryName = (file_tbtype: string | number): string => pic_fl[Number(file_tbtype) - 1] ?? ''
