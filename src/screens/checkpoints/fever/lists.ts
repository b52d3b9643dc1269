import { type Link, leadsOn, link } from '#platform'
import { app_qov, type Code, codeOf } from '#requests'
import { ofSlaughterhouse, ofTracedObject } from './batches'
import { type FeverScreen, feverList } from './feverList'
import { disposal, originCheck, slaughterCheck, slaughterTest, traceTest, transportTest } from './rows'

/** A record is finished only from a list of those still being tested, and only by who may. */
const isToFinish = ({ priv_finish }: { priv_finish?: Code | null }, menu: string, ...testing: string[]): boolean =>
  testing.includes(menu) && codeOf(priv_finish) === 1

/** While the form has no screen, the record is read. */
const finish = (form: Link, detail: Link): Link => (leadsOn(form) ? form : detail)

export const slaughterTests: FeverScreen = feverList({
  load: (ask, filter, { project_name }) => ask(app_qov.getListFZZW, [...filter, project_name]),
  search: '屠宰场名称或检疫证号',
  summary: slaughterTest,
  opens(test, shown) {
    const extras = { param_fzzw_guid: test.fzzw_guid, ...shown }
    const detail = link('pages/qov/fzzw_detail', { extras })
    if (!isToFinish(test, shown.data_title, 'fzzw_zijian_tofinish', 'fzzw_choujian_tofinish')) return detail
    return codeOf(test.fzzw_type) === 2
      ? finish(link('pages/qov/fzzw_cj_form', { extras: { ...extras, title: '非洲猪瘟抽检' } }), detail)
      : finish(link('pages/qov/fzzw_form', { extras: { ...extras, title: '非洲猪瘟自检' } }), detail)
  },
  batch: ofSlaughterhouse,
})

export const slaughterChecks: FeverScreen = feverList({
  load: (ask, filter) => ask(app_qov.getListFZZW, [...filter, '']),
  search: '屠宰场名称',
  summary: slaughterCheck,
  opens: ({ fzzw_guid }) => link('pages/qov/fzzw_detail_record', { extras: { param_fzzw_guid: fzzw_guid } }),
})

export const transportTests: FeverScreen = feverList({
  load: (ask, filter) => ask(app_qov.getListCDJY, filter),
  search: '养殖场名称或检疫证号',
  summary: transportTest,
  opens({ inspect_guid, ...test }, { data_title }) {
    const detail = link('pages/qov/fzzw_detail_cdjy_dycj', { extras: { param_inspect_guid: inspect_guid } })
    if (!isToFinish(test, data_title, 'cdjy_dycj_tofinish')) return detail
    const extras = { inspect_guid, title: '仔猪种猪调运抽检', data_title, action: 'change' }
    return finish(link('pages/qov/fzzw_cdjy_dycj_form', { extras }), detail)
  },
})

export const originChecks: FeverScreen = feverList({
  load: (ask, filter) => ask(app_qov.getListCDJY, filter),
  search: '养殖场名称',
  summary: originCheck,
  opens: ({ inspect_guid }) => link('pages/qov/fzzw_detail_cdjy_zzj', { extras: { inspect_guid } }),
})

export const traceTests: FeverScreen = feverList({
  load: (ask, filter) => ask(app_qov.getListJCCJ, filter),
  search: '被抽检对象名称',
  searchAsTyped: true,
  summary: traceTest,
  opens({ fzzw_guid, ...test }, { data_title }) {
    const detail = link('pages/qov/fzzw_detail_jccj', { extras: { param_fzzw_guid: fzzw_guid } })
    if (!isToFinish(test, data_title, 'jccj_tofinish')) return detail
    return finish(link('pages/qov/fzzw_jccj_form', { extras: { fzzw_guid, title: '排查追溯', data_title } }), detail)
  },
  batch: ofTracedObject,
})

export const disposals: FeverScreen = feverList({
  load: (ask, filter) => ask(app_qov.getListWHH, filter),
  search: '发生地',
  summary: disposal,
  opens: ({ fzzw_guid }) => link('pages/qov/fzzw_detail_whh', { extras: { fzzw_guid } }),
})
