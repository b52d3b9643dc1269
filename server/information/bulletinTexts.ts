/*
 * Holds the bulletins as short drafts and turns them into the stored form that the bulletin routes
 * serve. Ids and the attachment are derived from a draft's place in the list, dates from its age.
 * Bodies are packed on the way, and a fresh array is built on each call.
 */
import type { app } from '#requests'
import { newsCategories } from '../../src/requests/information/newsCategories'
import { day } from '../core'

export interface StoredBulletin extends Required<app.Bulletin> {
  bulletin_id: string
  cat_id: number
}

export const ATTACHMENT = '/bulletin/2026-spring.pdf'

/**
 * The age is in days: 4 puts a bulletin at 09:00 four days ago.
 */
type Draft = [category: keyof typeof newsCategories, title: string, comefrom: string, age: number, body: string]

/**
 * Append new drafts at the end. One put in between would shift the ids of those after it, and one
 * put first would also take over the attachment.
 */
const drafts: Draft[] = [
  [
    '通知',
    '关于做好春季动物防疫工作的通知',
    '青河县农业农村局',
    1,
    `<p>各乡镇畜牧兽医站、各养殖场（户）：</p>
<p>为切实做好春季重大动物疫病防控，现将有关事项通知如下：</p>
<ol><li>对猪口蹄疫、高致病性禽流感、小反刍兽疫实行<b>应免尽免</b>；</li><li>免疫后及时录入养殖档案，佩戴畜禽标识。</li></ol>
<table border="1"><tr><th>病种</th><th>完成时限</th></tr><tr><td>口蹄疫</td><td>4月30日</td></tr><tr><td>小反刍兽疫</td><td>5月15日</td></tr></table>
<p>疫苗领用办法见 <a href="https://example.org/vaccines">疫苗领用说明</a>，详细方案见附件。</p>`,
  ],
  [
    '通知',
    '检疫申报窗口调整公告',
    '青河县动物卫生监督所',
    4,
    '<p>自下周一起，白水镇检疫申报点搬迁至<b>石桥村</b>，受理时间为每日 6:00-18:00。</p>',
  ],
  [
    '政策',
    '生猪良种补贴申报指南',
    '青林省农业农村厅',
    9,
    '<p>年出栏 <i>500</i> 头以上且养殖档案完整的生猪养殖场可以申报，每头能繁母猪补贴 40 元。</p>',
  ],
  [
    '政策',
    '病死畜禽无害化处理补助标准',
    '青林省财政厅',
    30,
    '<p>体长 70 厘米以上的病死猪每头补助 80 元，仔猪每头补助 20 元。</p>',
  ],
  [
    '疫情',
    '本周动物疫情监测情况',
    '青林省动物疫病预防控制中心',
    2,
    '<p>本周全省共监测样品 1,286 份，未检出非洲猪瘟、高致病性禽流感病原学阳性。</p>',
  ],
  [
    '技术',
    '夏季猪场降温要点',
    '青河县畜牧技术推广站',
    6,
    '<p>一、湿帘与风机配合使用；二、降低饲养密度；三、保证充足清凉饮水，水温以 <b>15-18℃</b> 为宜。</p>',
  ],
  [
    '技术',
    '羊群驱虫时间表',
    '青河县畜牧技术推广站',
    21,
    '<ul><li>春季：3 月上旬</li><li>秋季：9 月下旬</li></ul><p>驱虫后粪便须堆积发酵。</p>',
  ],
  [
    '法律法规',
    '中华人民共和国动物防疫法（节选）',
    '全国人民代表大会常务委员会',
    400,
    '<p>第四十九条　屠宰、出售或者运输动物以及出售或者运输动物产品前，货主应当按照规定申报检疫。</p>',
  ],
  [
    '法律法规',
    '畜禽标识和养殖档案管理办法（节选）',
    '农业农村部',
    420,
    '<p>第十八条　畜禽养殖场应当建立养殖档案，载明品种、数量、免疫、用药和无害化处理情况。</p>',
  ],
]

/**
 * Replaced in a single pass, so the & of a new entity is not replaced again. '<b>' becomes
 * '&lt;b&gt;' and, once escaped, '%26lt%3Bb%26gt%3B'.
 */
const entities: Record<string, string> = { '&': '&amp;', '<': '&lt;', '>': '&gt;' }

/** Bodies travel with their markup as entities, and all of it percent-escaped. */
const packed = (markup: string): string => escape(markup.replace(/[&<>]/g, character => entities[character] ?? ''))

/**
 * Place 0 becomes bulletin-1 and is the only one with an attachment; the others get empty texts.
 */
export const bulletins = (): StoredBulletin[] =>
  drafts.map(([category, title, comefrom, age, body], place) => ({
    bulletin_id: `bulletin-${place + 1}`,
    cat_id: newsCategories[category],
    title,
    comefrom,
    create_time: day(-age, '09:00'),
    content: packed(body),
    attach_name: place ? '' : '春季动物防疫实施方案.pdf',
    attach_url: place ? '' : ATTACHMENT,
  }))
