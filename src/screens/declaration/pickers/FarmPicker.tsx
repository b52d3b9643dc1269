import { Button, Radio } from 'vant'
import { ref } from 'vue'
import { Label, PAGE_SIZE, PagedList, Row, usePagedList } from '#blocks/list'
import { Page } from '#blocks/page'
import { callIn, defineScreen } from '#platform'
import { app, asText, getState, workingArea } from '#requests'
import './farmPicker.css'

/** Chooses the farm for which an official or a broker declares, among those that keep the kind of animal. */
export default defineScreen<{ data_id?: string; filter?: string }>(view => {
  const { data_id = '', filter = '' } = view.extras
  const { town, rolecode } = getState()
  const choice = ref<string>()

  const list = usePagedList({
    load: (ask, page, keyword) =>
      ask(app.GetCpList, [PAGE_SIZE, page, keyword, '', town ?? '', filter, data_id, '', workingArea(), '', '']),
    rows: reply => reply.Counterpart,
    pageKey: '$ccp_pageindex',
  })
  /** As the list has it now. What a search has taken out of sight isn't taken. */
  const chosen = () => list.rows.find(({ cp_guid }) => cp_guid === choice.value)

  function confirm(): void {
    const farm = chosen()
    if (farm) callIn(view.opener, 'set_chekced', answerOf(farm))
    view.close()
  }

  /** Brokers don't see the files of farms. */
  function open({ cp_guid }: app.CounterpartRow): void {
    if (rolecode === 'JJR') choice.value = cp_guid
    else void view.open('pages/cp_detail_info', { extras: { data_id: cp_guid } })
  }

  const draw = (farm: app.CounterpartRow) => (
    <div key={farm.cp_guid} class="card row-choice">
      <Radio v-model={choice.value} name={farm.cp_guid} aria-label={farm.cp_name} />
      <Row title={farm.cp_name} onOpen={() => open(farm)}>
        <span class="farm-labels">
          {[farm.responsor, farm.cp_type_name, farm.town].filter(Boolean).map(text => (
            <Label text={text} />
          ))}
        </span>
      </Row>
    </div>
  )

  const button = () => (
    <Button type="primary" disabled={!chosen()} onClick={confirm}>
      确定
    </Button>
  )

  return () => (
    <Page title="选择养殖户" v-slots={{ footer: button }}>
      <PagedList list={list} search="输入关键字查找" row={draw} />
    </Page>
  )
})

/** What the farm lacks is an empty text. */
const answerOf = (farm: app.CounterpartRow) => ({
  check_id: farm.cp_guid,
  check_name: farm.cp_name,
  check_type: asText(farm.responsor),
  check_town: asText(farm.town),
  check_iset: asText(farm.iset),
  check_idno: asText(farm.idno),
  check_telno: asText(farm.telno),
})

/** What the opener's `set_chekced` is given. */
export type ChosenFarm = ReturnType<typeof answerOf>
