import { call, ENTRY } from '#platform'

/** The title of the client says where the user works, and its to-do list follows the menus. */
export const retitle = (): unknown => call(ENTRY, 'change_index_title')
