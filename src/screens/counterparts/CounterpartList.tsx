import { reactive } from 'vue'
import { type ListFunctions, ListPage, PAGE_SIZE, Row, usePagedList } from '#blocks/list'
import { type Answers, defineScreen, type Link, link } from '#platform'
import { app, getState, workingArea } from '#requests'
import { toCounterpart } from './detail/links'

interface Purpose {
  title?: string
  /** What a tap is for: "to_renwu" begins a task, anything else shows the record. */
  data_title?: string
}

/** Whom the working area supervises, or only its farms. */
export default defineScreen<Purpose, ListFunctions & Pick<Answers, 'updateHeader'>>(view => {
  const { title, data_title } = view.extras
  const purpose = reactive({ title: title ?? '监管对象查询', data_title })
  view.functions({ updateHeader: header => Object.assign(purpose, header) })

  /** The server knows farms as those for whom one may declare. */
  const filter = () => (view.address === 'pages/cp_list_main_yzh' ? 'shenbao' : '')

  const counterparts = usePagedList({
    load: (ask, page, keyword) =>
      ask(app.GetCpList, [PAGE_SIZE, page, keyword, '', getState().town ?? '', filter(), '', '', workingArea()]),
    rows: reply => reply.Counterpart,
  })

  const toCheck = ({ cp_guid, cp_type_id, cp_name: data_name }: app.CounterpartRow): Link =>
    link('pages/JC_active', { extras: { cp_info: { cp_guid, cp_type_id, data_name } } })

  const row = (one: app.CounterpartRow) => (
    <Row
      title={one.cp_name || '未命名'}
      state={{ text: one.cp_type_name }}
      onOpen={purpose.data_title === 'to_renwu' ? toCheck(one) : toCounterpart(one)}
    >
      <span>
        {one.responsor} {one.telno}
      </span>
      <span>{one.town}</span>
    </Row>
  )

  return () => (
    <ListPage
      title={purpose.title}
      list={counterparts}
      search="输入名称、负责人或电话查询"
      row={row}
      empty="没有找到监管对象"
    />
  )
})
