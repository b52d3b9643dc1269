import { call, ENTRY } from '#platform'
import { getState } from '#requests'
import { mainScreenOf } from '#subjects/entry'

/** The user works somewhere else now: the title says so, and the figures are those of the new place. */
export function workplaceChanged(): void {
  call(ENTRY, 'change_index_title')
  call(mainScreenOf(getState().userType).home, 'init_zhuye')
  // Officials have the slaughterhouse's home over their own.
  if (getState().userType !== 'TZ') call('pages/index-list-tz', 'init_zhuye')
}
