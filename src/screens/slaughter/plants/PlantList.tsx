import { type ListFunctions, ListPage, PAGE_SIZE, usePagedList } from '#blocks/list'
import { defineScreen } from '#platform'
import { LOGGED_OUT_SHORT, tzapp } from '#requests'
import { PlantRow } from './PlantRow'

/** The slaughterhouses of the working area. */
export default defineScreen<{ title?: string | null; data_title?: string | null }, ListFunctions>(view => {
  const { title, data_title } = view.extras
  const plants = usePagedList({
    load: (ask, page, keyword) =>
      ask(tzapp.GetCpTuzaichangList, [PAGE_SIZE, page, '', '', keyword, '', data_title ?? '']),
    rows: reply => reply.list,
    total: reply => reply.totalCount,
    relogin: LOGGED_OUT_SHORT,
  })

  function open({ cp_guid, cp_name }: tzapp.Slaughterhouse): void {
    void view.open('tzpages/cp_tuzai_detail', { extras: { cp_guid, cp_name } })
  }

  return () => (
    <ListPage
      title={title || '屠宰场清单'}
      list={plants}
      search="输入名称或地址查询"
      unit="家"
      row={plant => <PlantRow key={plant.cp_guid} plant={plant} open={() => open(plant)} />}
      empty="没有找到屠宰场"
    />
  )
})
