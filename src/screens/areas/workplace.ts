import { call, ENTRY } from '#platform'
import { getState } from '#requests'
import { mainScreenOf } from '#subjects/entry'

/** Runs a function in the home of the user, which stands under the chooser. */
export const inHome = (name: 'init_zhuye' | 'pulldownRefresh' | 'get_cp_info'): unknown =>
  call(mainScreenOf(getState().userType).home, name)

/** The user works somewhere else now: the title says so, and the figures are those of the new place. */
export function workplaceChanged(): void {
  call(ENTRY, 'change_index_title')
  inHome('init_zhuye')
  // Officials have the slaughterhouse's home over their own.
  if (getState().userType !== 'TZ') call('pages/index-list-tz', 'init_zhuye')
}
