/*
 * Shows one counterpart with its fields, environment and links to its records, for supervisors and
 * for the farmer alike. Where the opener says the user came from decides whether it is his own
 * farm, and that in turn opens editing and the way from the pig stock to the pens. CounterpartPage
 * lays out what this screen supplies.
 */
import { Icon } from 'vant'
import { RecordRows } from '#blocks/record'
import { defineScreen, type Link, link } from '#platform'
import type { app } from '#requests'
import { CounterpartPage, type ForTask, zoning } from './CounterpartPage'
import { Environment } from './Environment'
import { archiveLink, countOf, findingLinks, listLink, mayFile, type Origin, toFiling } from './links'
import { attributes, FARM, type Line, lines, officials, pigStock } from './rows'
import { type DetailFunctions, type Sought, useCounterpart } from './useCounterpart'

const identity = [
  ...lines({ doc_sn: '档案编号' }),
  ...lines({ cp_full_name: '监管对象全称' }, ''),
  ...lines({ contactor: '联系人', responsor: '负责人', idno: '身份证号', telno: '联系方式', telno1: '备用电话' }),
]

/** One counterpart, for whoever supervises it; a farmer comes here from the home to see his own farm. */
export default defineScreen<Sought & Origin & ForTask, DetailFunctions>(view => {
  const counterpart = useCounterpart(view.extras)
  // A missing source counts as not the user's own farm.
  const isOwnFarm = !!view.extras.source?.endsWith('index-list-home')

  const edit = ({ cp_guid, cp_type_id }: app.Counterpart): Link => toFiling(cp_guid, cp_type_id, { father: 'yzh' })

  const pens = link('pages/common-main', {
    extras: { title: '圈舍列表', data_title: 'lanshe_list', list_page: 'lanshe_list_sub' },
  })

  // Makes a stock row tappable. The spread copies the row first, and value and open then replace
  // its own.
  const toPens = (stock: (typeof pigStock)[number]): Line => ({
    ...stock,
    // Calls the value of the original row, not of the copy, so the arrow is added without endless
    // recursion.
    value: record => [stock.value(record), <Icon name="arrow" aria-hidden="true" />],
    open: () => pens,
  })

  // Pig rows appear only if anm_name contains 猪: 生猪 gets them, while 牛 or a missing name gets
  // none. They lead to the pens on the user's own farm and are plain rows elsewhere.
  function farm({ anm_name }: app.Counterpart): Line[] {
    const pigs = anm_name?.includes('猪') ? pigStock : []
    return [...lines(FARM), ...(isOwnFarm ? pigs.map(toPens) : pigs)]
  }

  function links(record: app.Counterpart) {
    const data_id = record.cp_guid
    // Serves both as the extras and as the source of the link's title, so the link and the opened
    // screen bear the same name.
    const certified = { data_id, data_title: 'met_shenbao_list', title: '出证记录' }
    const rated = { data_id, title: '信用评价' }
    return [
      {
        title: certified.title,
        count: countOf(record.shenbao_cz_cnt),
        open: link('pages/jyshenbao_list_main', { extras: certified }),
      },
      ...findingLinks(record),
      listLink(data_id, '饲养量记录', 'syl_list_sub'),
      { title: rated.title, open: link('pages/xinyong', { extras: rated }) },
    ]
  }

  // The farm rows stand in only when attributes gives null or undefined; an empty array would
  // count as an answer and leave them out.
  const fields = (record: app.Counterpart) => [
    <RecordRows record={record} rows={[...identity, ...(attributes(record) ?? farm(record)), ...officials]} />,
    <Environment of={record} />,
  ]

  // An owner may edit his farm even where mayFile() says no; for anyone else that check decides.
  return () => (
    <CounterpartPage
      title="监管对象信息"
      from={counterpart}
      edit={(isOwnFarm || mayFile()) && edit}
      links={links}
      first={({ cp_guid }) => [archiveLink(view, cp_guid)]}
      v-slots={{ default: fields, labels: zoning }}
    />
  )
})
