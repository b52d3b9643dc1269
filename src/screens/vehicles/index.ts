import { named, type Routes } from '#platform'

const routes = {
  'pages/clba_chose_list_main': named(() => import('./VehiclePicker'), 'VehiclePicker'),
  'pages/clba_chose_list_sub': named(() => import('./VehiclePicker'), 'VehicleChoices'),
  'pages/clba_ksxc': () => import('./trip/TripStart'),
  'pages/clba_gps_desc': () => import('./map/SupportedUnits'),
  'pages/clba_map_track': () => import('./map/TrackMap'),
  'pages/clba_map_track_router': () => import('./map/TrackMap'),
  'pages/clba_map_sub': () => import('./map/MapButtons'),
} satisfies Routes

export default routes

declare module '#platform' {
  interface Subjects {
    vehicles: typeof routes
  }
}
