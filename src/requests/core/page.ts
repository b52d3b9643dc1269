/**
 * Which page of a list is wanted: the first one, and 20 rows, unless the caller says otherwise. The names go out in the
 * spelling and order in which a row gives them.
 */
export const page = (asked: Record<string, number | undefined>, rows = 20): Record<string, number> =>
  Object.fromEntries(Object.entries(asked).map(([name, value]) => [name, value || (/size$/i.test(name) ? rows : 1)]))
