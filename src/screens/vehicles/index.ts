import { named, type Routes } from '#platform'

const routes = {
  'pages/clba_chose_list_main': named(() => import('./VehiclePicker'), 'VehiclePicker'),
  'pages/clba_chose_list_sub': named(() => import('./VehiclePicker'), 'VehicleChoices'),
} satisfies Routes

export default routes

declare module '#platform' {
  interface Subjects {
    vehicles: typeof routes
  }
}
