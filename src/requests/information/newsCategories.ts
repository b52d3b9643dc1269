/** The kinds of news by the title under which users know them, with the number by which the server knows them. */
export const newsCategories = { 通知: 101, 政策: 102, 疫情: 103, 技术: 104, 法律法规: 110 }
