import { Icon } from 'vant'
import { Ends, Label, type ListFunctions, ListPage, PAGE_SIZE, Row, usePagedList } from '#blocks/list'
import { defineScreen } from '#platform'
import { app, codeOf } from '#requests'
import { CertificateTitle, kindColour, loadText, STATE_COLOURS } from '#subjects/declaration'

/** Certificates that were issued in the working area, or refused. */
export default defineScreen<{ data_title?: string; data_id?: string }, ListFunctions>(view => {
  const { data_title, data_id = '' } = view.extras
  const refusals = data_title === 'can_not_chuzheng'

  const list = usePagedList({
    load: (ask, page, keyword) => ask(app.GetCzList, [PAGE_SIZE, page, keyword, refusals ? 0 : 1]),
    rows: reply => reply.cz_list_detail,
    pageKey: '$jycz_indexPage',
    total: reply => reply.total,
  })

  const open = ({ chuzheng_guid }: app.Issuing): unknown =>
    view.open('pages/jy_chuzheng_detail', { extras: { data_id: chuzheng_guid ?? '', czid: data_id } })

  // Nobody counts refusals.
  const footer = refusals ? undefined : () => `总计 ${list.total ?? 0} 单`
  const row = (row: app.Issuing) => <IssuedCard key={row.chuzheng_guid} row={row} open={() => open(row)} />

  return () => <ListPage list={list} search="输入关键字查找" row={row} v-slots={{ footer }} />
})

const IssuedCard = ({ row, open }: { row: app.Issuing; open: () => void }) => {
  const refused = codeOf(row.cz_res) === 0
  const state = refused ? '不出证' : '已出证'
  return (
    <Row
      state={{ text: state, colour: STATE_COLOURS[state] }}
      onOpen={open}
      v-slots={{
        title: () => (
          <CertificateTitle refused={refused} text={refused ? row.cz_note : row.hege_no} linked={row.vuk_relate} />
        ),
        default: () => [
          <span>
            <Label
              text={loadText(row.anm_name, refused ? row.cz_cnt || '' : row.cz_cnt, row.anm_unit)}
              colour={kindColour(row.anm_name)}
            />
          </span>,
          <span class="row-ends">
            <span>
              <Icon name="location-o" /> {row.cz_point || '-'}
            </span>
            <span>申报 {row.shenbao_guids?.split(',').length ?? 1}单</span>
          </span>,
          <Ends left={row.czuser} right={`${row.cz_time ?? ''} 出证`} />,
        ],
      }}
    />
  )
}
