import type { app } from '#requests'
import { answer, countsOf, lookup } from '../core'

/** The small figures beside the entries of the menus. */
answer({
  'GET /api/task/gettotalcnt': lookup<typeof app.gettotalcnt>((asked, user) =>
    countsOf(asked.value('enterflag'), asked, user),
  ),
  'GET /api/Kestrav/GetMaincount': lookup<typeof app.GetMaincount>((asked, user) => countsOf('farm', asked, user)),
})
