import type { PageIn } from '#platform'
import { app_qov } from '#requests'
import { plantChooser } from './plantChooser'

/** What is done at a slaughterhouse against swine fever, by the menu entry from which the chooser was opened. */
const FORMS: Record<string, { page: PageIn<'pages/qov/'>; title: string }> = {
  fzzw_zzj: { page: 'fzzw_zzj_form', title: '屠宰症状检查' },
  fzzw_choujian: { page: 'fzzw_cj_form', title: '非洲猪瘟抽检' },
}

/** The slaughterhouse at which symptoms are checked or samples are taken; the form for it lies over the chooser. */
export default plantChooser<{ data_title?: string }>({
  load: app_qov.GetCpTuzaichangChoose,
  choose(view, { cp_guid, cp_name }) {
    const { data_title = '' } = view.extras
    const form = FORMS[data_title]
    if (form) void view.open(`pages/qov/${form.page}`, { extras: { title: form.title, data_title, cp_guid, cp_name } })
  },
})
