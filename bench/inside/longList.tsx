/*
 * Registers a route with a paged list that makes up its own rows, scrolls down until 1,000 of them
 * stand and back to the top, and reports the longest gap between two frames on the way.
 */
import { PagedList, Row, usePagedList } from '#blocks/list'
import { addRoutes, defineScreen, openView } from '#platform'
import { frame, longestFrame, measure } from '../measure'

addRoutes({
  'pages/test_list': async () => ({
    default: defineScreen(() => {
      const list = usePagedList<{ id: number }, { id: number }[]>({
        // Page 3 gives the ids 60 to 79, so no key comes twice.
        load: async (_ask, page) => Array.from({ length: 20 }, (_, row) => ({ id: page * 20 + row })),
        rows: reply => reply,
        // With 20 rows to a page, ending at page 50 gives at least 1,000 rows; with fewer, the
        // loop that scrolls down would never end.
        isLast: (_reply, page) => page === 50,
      })
      return () => (
        <PagedList
          list={list}
          row={({ id }) => (
            <Row
              key={id}
              title={`养殖场${id}`}
              what="猪 120 头 · 屠宰"
              state={{ text: '待受理', colour: '#b86200' }}
              onOpen={() => {}}
            >
              <span>张大山 13900000001</span>
              <span>12-26 08:30 起运</span>
            </Row>
          )}
        />
      )
    }),
  }),
})

export default measure({
  name: 'longest frame while 1,000 rows load and scroll (ms)',
  limit: 50,
  async take() {
    const view = await openView('pages/test_list')
    // The fonts are there by the time anybody scrolls.
    while (!document.querySelector('.row')) await frame()
    await frame()
    const rows = document.querySelector('.paged-rows') as HTMLElement
    const longest = await longestFrame(async () => {
      while (rows.querySelectorAll('.row').length < 1000) {
        rows.scrollTop += 700
        await frame()
      }
      // The browser holds scrollTop at 0 at the least, which ends the loop.
      for (; rows.scrollTop > 0; rows.scrollTop -= 1500) await frame()
    })
    view?.close()
    return longest
  },
})
