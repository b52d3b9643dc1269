import { PAGE_SIZE } from '#blocks/list'
import { app_fyym } from '#requests'
import { ledger } from './Ledger'

/** Of somebody whose animals are declared, and of whom only the name and the town are known. */
export default ledger<{ yzhname: string; town: string }>({
  load: (ask, { yzhname, town }, page, period) =>
    ask(app_fyym.GetYmByCpguid_jysb, [PAGE_SIZE, page, yzhname, town, ...period]),
  record: 'pages/mianyi_form_detail(fyy)_jysb',
})
