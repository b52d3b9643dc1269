/*
 * Pages through the declarations of one farm and opens a tapped one in its detail screen, passing
 * `data_title` along so that the detail knows the purpose too.
 */
import { type ListFunctions, ListPage, PAGE_SIZE, usePagedList } from '#blocks/list'
import { defineScreen } from '#platform'
import { app, getState } from '#requests'
import { DeclarationCard } from './DeclarationCard'

/** What a farm has declared: all of it, or what may still be changed. */
export default defineScreen<{ data_title?: string; data_id?: string | null }, ListFunctions>(view => {
  const { data_title, data_id } = view.extras
  const list = usePagedList({
    // Without a `data_id`, null included, the farm of the signed-in user is asked for. An empty
    // text would be sent as it is, since `??` replaces null and undefined only.
    load: (ask, page) =>
      ask(app.GetShenbaoInfoList, [
        data_title === 'met_shenbaoEdit' ? 'to_update' : '',
        PAGE_SIZE,
        page,
        data_id ?? getState().farm_guid,
      ]),
    rows: reply => reply,
  })

  return () => (
    <ListPage
      list={list}
      empty="没有申报"
      row={row => (
        <DeclarationCard
          key={row.shenbao_guid}
          row={row}
          open={() => view.open('pages/jy_shenbao_form_detail2', { extras: { data_id: row.shenbao_guid, data_title } })}
        />
      )}
    />
  )
})
