import { Icon } from 'vant'
import { ref, watch } from 'vue'
import { AreaFilter, ListFilter, type ListFunctions, ListPage, PAGE_SIZE, Row, TONES } from '#blocks/list'
import { TabChoice } from '#blocks/page'
import { callIn, defineScreen } from '#platform'
import { app_qov, tzapp } from '#requests'
import { useRegistry } from '../useRegistry'
import { addressOf, FARM, isFarm, isPlant, KINDS, kindOf } from './filing'

const CHOOSE = { text: '选择', colour: TONES.teal }

const numberOf = ({ ddd_docsn }: app_qov.Filing): string => `备案编号：${ddd_docsn || '-'}`

const detailsOf = (filing: app_qov.Filing) => [
  <span>企业联系人：{filing.ddd_contact || '暂无'}</span>,
  <span>联系电话：{filing.ddd_telno || '暂无'}</span>,
  <span>类型：{kindOf(filing)}</span>,
  isFarm(filing) && <span>年出出栏量：{filing.ddd_niannum}头</span>,
  isPlant(filing) && <span>年屠宰规模：{filing.ddd_niannum}万头</span>,
  <span>企业地址：{addressOf(filing)}</span>,
]

/**
 * The enterprises between which animals may travel without a stop. The registry has a tab for each kind, and one area and
 * keyword for both; the picker is told the kind.
 */
export default defineScreen<{ data_title?: string; filter_type?: string | number }, ListFunctions>(view => {
  const { data_title, filter_type = String(FARM) } = view.extras
  const picks = data_title === 'cp_ba_list'
  const kind = ref(filter_type)
  const filings = useRegistry((ask, page, keyword, area) =>
    ask(app_qov.GetListDDD2, [PAGE_SIZE, page, kind.value, area, keyword]),
  )
  watch(kind, filings.restart)

  const open = ({ ddd_name }: app_qov.Filing): void =>
    void view.open('pages/qov/cp_ba_detail', { extras: { data_title, ddd_name } })

  function pick({ ddd_name }: app_qov.Filing): void {
    callIn(view.parent?.opener, 'getDDDguid', ddd_name ?? '', '')
    view.parent?.close()
  }

  const row = (filing: app_qov.Filing) =>
    picks ? (
      <div class="card row-linked">
        <button type="button" onClick={() => open(filing)}>
          {filing.ddd_name}
          <Icon name="arrow" aria-hidden="true" />
        </button>
        <Row title={numberOf(filing)} state={CHOOSE} onOpen={() => pick(filing)}>
          {detailsOf(filing)}
        </Row>
      </div>
    ) : (
      <Row title={filing.ddd_name ?? ''} onOpen={() => open(filing)}>
        <span>{numberOf(filing)}</span>
        {detailsOf(filing)}
      </Row>
    )

  const tools = () => [
    <AreaFilter tree={ask => ask(tzapp.GetAreaTreeComboToZN, [])} onChoose={filings.setAreaid} />,
    <ListFilter search="输入企业名称或备案编号" onFind={filings.find} />,
  ]

  return () => (
    <ListPage list={filings} unit="家" row={row} v-slots={{ tools }}>
      {!picks && <TabChoice v-model={kind.value} tabs={Object.entries(KINDS)} />}
    </ListPage>
  )
})
