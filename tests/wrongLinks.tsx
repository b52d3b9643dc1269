import type { RecordForm } from '#blocks/form'
import { Row } from '#blocks/list'
import { common_main, h5, self_all } from '#blocks/menu'
import { Container, type HostedTab } from '#blocks/page'
import type { RecordRow } from '#blocks/record'
import { call, callIn, defineScreen, HostedView, link, openView, type View } from '#platform'
import { pickSheet } from '../src/screens/declaration/pickers'

// Nothing here runs. Each marked line must fail to compile; the line before it is the same link, written right.

export function openings(view: View, fromServer: string): void {
  view.open('pages/feedback_detail', { extras: { feedback_id: '1' } })
  // @ts-expect-error address
  view.open('pages/feedback_detial', { extras: { feedback_id: '1' } })
  // @ts-expect-error name of an extra
  view.open('pages/feedback_detail', { extras: { feedback_id: '1', feedbackId: '1' } })
  // @ts-expect-error kind of an extra
  view.open('pages/feedback_detail', { extras: { feedback_id: 1 } })
  // @ts-expect-error missing extras
  view.open('pages/feedback_detail')

  openView('info', { id: 'info' })
  // @ts-expect-error an extra for a screen that takes none
  openView('info', { extras: { data_id: '1' } })
  // @ts-expect-error an id of another screen
  openView('info', { id: 'history_listsub1' })
  // @ts-expect-error an address from outside that hasn't passed `isAddress`
  openView(fromServer)

  view.open('pages/navigator', { extras: { anything: 1 } })
  // @ts-expect-error an address is spelt right also while it has no screen
  view.open('pages/navigater')
}

export function calls(view: View): void {
  call('history_listsub1', 'get_table', 1)
  // @ts-expect-error view id
  call('history_listsub2', 'get_table', 1)
  // @ts-expect-error function
  call('history_listsub1', 'get_tabel', 1)
  // @ts-expect-error argument
  call('history_listsub1', 'get_table', '1')

  callIn(view.opener, 'setJC', '川')
  // @ts-expect-error name of an answer
  callIn(view.opener, 'setJc', '川')
  // @ts-expect-error missing argument
  callIn(view.opener, 'setJC')

  pickSheet(view, { cp_guid: '1' }, sheet => sheet.check_id)
  // @ts-expect-error what a picker is told
  pickSheet(view, { cpGuid: '1' }, sheet => sheet.check_id)
  // @ts-expect-error what it hands back
  pickSheet(view, { cp_guid: '1' }, sheet => sheet.checkId)
}

export const follows: RecordForm['after'][] = [
  () => call('setting', 'updateInfo'),
  // @ts-expect-error a function that this screen doesn't offer
  () => call('setting', 'pulldownRefresh'),
]

export const offering = defineScreen<object, { show(id: string): void }>(view => {
  view.functions({ show: id => id.trim() })
  // @ts-expect-error a function that the screen hasn't declared
  view.functions({ shwo: () => {} })
  return () => null
})

export const hosted = [
  <HostedView address="pages/feedback_list" />,
  // @ts-expect-error address
  <HostedView address="pages/feedback_lst" />,
  <Container title="" {...link('pages/feedback_detail', { extras: { feedback_id: '1' } })} />,
  // @ts-expect-error extras that haven't gone through `link`
  <Container title="" address="pages/feedback_detail" extras={{ feedbackId: '1' }} />,
]

export const tabs: HostedTab[] = [
  { title: '', address: 'pages/feedback_list' },
  // @ts-expect-error address
  { title: '', address: 'feedback_list' },
]

export const rows = [
  <Row onOpen={link('pages/feedback_detail', { extras: { feedback_id: '1' } })} />,
  // @ts-expect-error address
  <Row onOpen={link('pages/feedback_detial', { extras: { feedback_id: '1' } })} />,
  // @ts-expect-error extra
  <Row onOpen={link('pages/feedback_detail', { extras: { feedbackId: '1' } })} />,
  // @ts-expect-error extras that haven't gone through `link`
  <Row onOpen={{ address: 'pages/feedback_detail', extras: { feedbackId: '1' } }} />,
  // @ts-expect-error what stands behind the frame
  <Row onOpen={{ address: 'pages/common-main', hosts: 'pages/feedback_lst' }} />,
]

export const lines: RecordRow<{ id: string }>[] = [
  { label: '', value: 'id', open: ({ id }) => link('pages/feedback_detail', { extras: { feedback_id: id } }) },
  // @ts-expect-error extra
  { label: '', value: 'id', open: ({ id }) => link('pages/feedback_detail', { extras: { feedbackId: id } }) },
  // @ts-expect-error address
  { label: '', value: 'id', open: () => ({ address: 'pages/feedback_lst' }) },
]

export const entries = [
  common_main('jy_shenbao_list_sub', '', { data_id: '1' }),
  // @ts-expect-error list
  common_main('jy_shenbao_listsub'),
  // @ts-expect-error what the container doesn't hand on
  common_main('jy_shenbao_list_sub', '', { dataId: '1' }),
  self_all('../tzpages/jinchang_form'),
  // @ts-expect-error folder
  self_all('jinchang_form'),
  h5('jy_shenbao_form', { shenbao_id: '1' }),
  // @ts-expect-error extra
  h5('jy_shenbao_form', { shenbaoId: '1' }),
]
