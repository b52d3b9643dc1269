import type { Routes } from '#platform'

const routes = {
  'pages/index-menu-fyym': () => import('./officerMenu'),
  'pages/fyym/my_history_listsub1': () => import('./figures/DailyFigures'),

  // What a holder's animals have been immunised against.
  'pages/history_listsub': () => import('./ledger/FarmLedger'),
  'pages/common-main(syh)': () => import('./ledger/FarmLedgerHost'),
  'pages/history_listsub_sh': () => import('./ledger/HolderLedger'),
} satisfies Routes

export default routes

declare module '#platform' {
  interface Subjects {
    vaccination: typeof routes
  }
  interface ViewIds {
    history_listsub1: 'pages/history_listsub'
  }
}
