/** The lists of officials by what they do, each with the role by which the server knows it. */
export const lists = [
  { title: '监督员', id: 'glryxx_list_sub1', roleFlag: '1' },
  { title: '检疫员/协检员', id: 'glryxx_list_sub2', roleFlag: '2' },
  { title: '管理员/畜牧局', id: 'glryxx_list_sub3', roleFlag: '3' },
] as const

/** Where the town stands to which the lists are narrowed; an empty text means all towns. */
export const TOWN = 'town_glryxx'
