import { Ends, type ListFunctions, ListPage, type Mark, Row, usePagedList } from '#blocks/list'
import { defineScreen } from '#platform'
import { app, asText, codeOf } from '#requests'

const TESTING: Mark = { text: '检测中', colour: 'var(--van-warning-color)' }
const RESULTS: Record<number, Mark> = {
  1: { text: '阴性', colour: 'var(--van-success-color)' },
  2: { text: '阳性', colour: 'var(--van-danger-color)' },
}

/** Swine-fever tests of piglets and breeding pigs before they travel. */
export default defineScreen<{ title?: string; data_title?: string }, ListFunctions>(view => {
  const { title = '非洲猪瘟检测记录', data_title = 'cdjy_dycj_record' } = view.extras
  const list = usePagedList({
    load: (ask, page, keyword) => ask(app.getListCDJY, [data_title, '', 20, page, keyword]),
    rows: reply => reply.list,
  })

  const show = (param_inspect_guid: string): void =>
    void view.open('pages/qov/fzzw_detail_cdjy_dycj', { extras: { param_inspect_guid } })

  return () => (
    <ListPage
      title={title}
      list={list}
      search="养殖场名称或检疫证号"
      searchOnSubmit
      empty="没有检测记录"
      row={test => (
        <Row
          key={test.inspect_guid}
          title={asText(test.cp_name)}
          state={RESULTS[codeOf(test.jiance_jieguo) ?? 0] ?? TESTING}
          onOpen={() => show(test.inspect_guid)}
        >
          <Ends
            left={test.quarantine_no}
            right={`调 ${asText(test.inspect_num)} 头，检 ${asText(test.jiance_num)} ${asText(test.jiance_num_unit)}`}
          />
          <span>
            {test.caiyang_leixing}
            {test.caiyang_leixing2 && `(${test.caiyang_leixing2})`} | {test.jiance_organ_name}
          </span>
          <Ends left={test.input_username} right={`${asText(test.input_time)} 录入`} />
        </Row>
      )}
    />
  )
})
