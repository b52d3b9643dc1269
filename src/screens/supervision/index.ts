import { named, type Routes } from '#platform'

const frames = () => import('./lists/frames')
const taskLists = () => import('./lists/taskLists')
const tablePicker = () => import('./tasks/TablePicker')

export default {
  'pages/renwu_list_main': named(frames, 'waiting'),
  'pages/renwu_list_all_main': named(frames, 'underWay'),
  'pages/renwu_list': named(taskLists, 'open'),
  'pages/renwu_history_list': named(taskLists, 'finished'),
  'pages/renwu_history_listsub': named(taskLists, 'history'),
  'pages/list_filter(renwu_history)': named(taskLists, 'finishedFilter'),
  'pages/cp_list_main_checked': named(frames, 'checked'),
  'pages/cp_list_sub_checked': () => import('./lists/CheckedCounterparts'),
  'pages/cp_Info_tz_list': () => import('./lists/Inspections'),

  'pages/JC_begin': () => import('./tasks/TaskPage'),
  'pages/JC_active': () => import('./tasks/InstantCheck'),
  'pages/chose_tb_main': named(tablePicker, 'frame'),
  'pages/chose_tb_sub': named(tablePicker, 'list'),
  'pages/renwu_map': () => import('./tasks/TaskMap'),

  'pages/zhijian_yzc_form': () => import('./quality/QualityForm'),
  'pages/zhijian_form_preview': () => import('./quality/QualityPreview'),
  'pages/zhijian_form_detail2': () => import('./quality/QualityDetail'),

  'pages/change_state_form': () => import('./state/StateChange'),
  'pages/change_state_form1': () => import('./state/StateCheck'),
  'pages/change_state_detail': () => import('./state/StateDetail'),

  'pages/richang_form': () => import('./daily/InspectionForm'),
  'pages/richang_form_detail2': () => import('./daily/SubmittedInspection'),
  'pages/richang_form_detail_dchc': () => import('./daily/InspectionReview'),
  'pages/chose_tb_preview': () => import('./daily/TablePreview'),
} satisfies Routes
