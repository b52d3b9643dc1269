import { named, type Routes } from '#platform'

export default {
  'pages/clba_form': () => import('./registration/RegistrationForm'),
  'pages/clba_list_sub': named(() => import('./lists'), 'Registered'),
  'pages/clba_list_sub_collection': named(() => import('./lists'), 'Collected'),
  'pages/clba_detail_main': named(() => import('./VehicleDetail'), 'VehicleFrame'),
  'pages/clba_detail_info': named(() => import('./VehicleDetail'), 'VehicleDetail'),
  'pages/clba_list_audit_main': named(() => import('./lists'), 'AuditTabs'),
  'pages/clba_list_audit_sub1': named(() => import('./lists'), 'AwaitingFirst'),
  'pages/clba_list_audit_sub2': named(() => import('./lists'), 'AwaitingFinal'),
  'pages/clba_list_audit_sub3': named(() => import('./lists'), 'Audited'),
  'pages/clba_detail_audit': () => import('./audit/VehicleAudit'),
  'pages/clba_chose_list_main': named(() => import('./VehiclePicker'), 'VehiclePicker'),
  'pages/clba_chose_list_sub': named(() => import('./VehiclePicker'), 'VehicleChoices'),
  'pages/clba_ksxc': () => import('./trip/TripStart'),
  'pages/clba_xingcheng_detail': () => import('./trip/TripDetail'),
  // An official whom a message asks to audit a trip can read it here.
  'pages/clba_xingcheng_audit': () => import('./trip/TripDetail'),
  'pages/clba_gps_desc': () => import('./map/SupportedUnits'),
  'pages/clba_map_track': () => import('./map/TrackMap'),
  'pages/clba_map_track_router': () => import('./map/TrackMap'),
  'pages/clba_map_sub': () => import('./map/MapButtons'),
} satisfies Routes
