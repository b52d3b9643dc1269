/** Every entry of every menu, so that nothing is hidden from the accounts of the stand-in. */
export const privileges: { side: string[]; list: string[] } = { side: [], list: [] }
