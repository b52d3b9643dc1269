/*
 * Builds a list screen for each kind of swine fever record by handing feverList a loader, a search
 * hint, a row summary and the links that lead on from a record. The loader passes the filter to a
 * server action, and the record's guid then travels in the extras of the detail or form link. Some
 * kinds share a server action, so a change to getListFZZW or getListCDJY touches two screens.
 */
import { link } from '#platform'
import { app_qov, codeOf } from '#requests'
import { ofSlaughterhouse, ofTracedObject } from './batches'
import { type FeverScreen, feverList } from './feverList'
import { disposal, originCheck, slaughterCheck, slaughterTest, traceTest, transportTest } from './rows'

export const slaughterTests: FeverScreen = feverList({
  // The project name is one more argument after those of the filter, so it has to stay behind the
  // spread.
  load: (ask, filter, { project_name }) => ask(app_qov.getListFZZW, [...filter, project_name]),
  search: '屠宰场名称或检疫证号',
  summary: slaughterTest,
  // shown is spread last, so a param_fzzw_guid in it would replace the record's own.
  detail: ({ fzzw_guid }, shown) => link('pages/qov/fzzw_detail', { extras: { param_fzzw_guid: fzzw_guid, ...shown } }),
  // A type of 2 opens fzzw_cj_form; any other, a missing one included, opens fzzw_form. The title
  // follows the spread and so wins over one that shown brings along.
  form({ fzzw_guid, fzzw_type }, shown) {
    const extras = { param_fzzw_guid: fzzw_guid, ...shown }
    return codeOf(fzzw_type) === 2
      ? link('pages/qov/fzzw_cj_form', { extras: { ...extras, title: '非洲猪瘟抽检' } })
      : link('pages/qov/fzzw_form', { extras: { ...extras, title: '非洲猪瘟自检' } })
  },
  batch: ofSlaughterhouse,
})

export const slaughterChecks: FeverScreen = feverList({
  // Same action as for slaughterTests, with an empty text in the place of the project name.
  load: (ask, filter) => ask(app_qov.getListFZZW, [...filter, '']),
  search: '屠宰场名称',
  summary: slaughterCheck,
  detail: ({ fzzw_guid }) => link('pages/qov/fzzw_detail_record', { extras: { param_fzzw_guid: fzzw_guid } }),
})

export const transportTests: FeverScreen = feverList({
  load: (ask, filter) => ask(app_qov.getListCDJY, filter),
  search: '养殖场名称或检疫证号',
  summary: transportTest,
  detail: ({ inspect_guid }) =>
    link('pages/qov/fzzw_detail_cdjy_dycj', { extras: { param_inspect_guid: inspect_guid } }),
  // Of what is shown, the form gets data_title alone.
  form({ inspect_guid }, { data_title }) {
    const extras = { inspect_guid, title: '仔猪种猪调运抽检', data_title, action: 'change' }
    return link('pages/qov/fzzw_cdjy_dycj_form', { extras })
  },
})

export const originChecks: FeverScreen = feverList({
  load: (ask, filter) => ask(app_qov.getListCDJY, filter),
  search: '养殖场名称',
  summary: originCheck,
  // The key is inspect_guid here, while the detail page of a transport test gets the same field as
  // param_inspect_guid.
  detail: ({ inspect_guid }) => link('pages/qov/fzzw_detail_cdjy_zzj', { extras: { inspect_guid } }),
})

export const traceTests: FeverScreen = feverList({
  load: (ask, filter) => ask(app_qov.getListJCCJ, filter),
  search: '被抽检对象名称',
  searchAsTyped: true,
  summary: traceTest,
  detail: ({ fzzw_guid }) => link('pages/qov/fzzw_detail_jccj', { extras: { param_fzzw_guid: fzzw_guid } }),
  // The form takes the guid as fzzw_guid and the detail page as param_fzzw_guid, so the two links
  // can't share their extras.
  form: ({ fzzw_guid }, { data_title }) =>
    link('pages/qov/fzzw_jccj_form', { extras: { fzzw_guid, title: '排查追溯', data_title } }),
  batch: ofTracedObject,
})

export const disposals: FeverScreen = feverList({
  load: (ask, filter) => ask(app_qov.getListWHH, filter),
  search: '发生地',
  summary: disposal,
  detail: ({ fzzw_guid }) => link('pages/qov/fzzw_detail_whh', { extras: { fzzw_guid } }),
})
