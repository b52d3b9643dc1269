/*
 * Builds a fixed list of officials when the module loads and registers the lookup that filters,
 * sorts and pages it. A request narrows the list by role, chosen area, part of a name and town,
 * and the role is taken off before the rows are sent.
 */
import type { app } from '#requests'
import { isChosen } from '../areas/chosen'
import { AREA, towns } from '../areas/county'
import { answer, lookup, pageOf } from '../core'

const WHOLE = '全市'

/** Names by role: supervising, quarantine, administration. The first of each works in every town. */
const names: Record<string, string[]> = {
  1: ['刘官医', '苏监督', '邓巡查', '姚法正', '范力行'],
  2: ['罗检疫', '梁协检', '宋青山', '唐白水', '许柳树', '韩城关'],
  3: ['马管理', '曹畜牧', '彭站长'],
}

/**
 * Place 0 is falsy, so the first of a role gets the whole city, and the others take towns in turn:
 * 苏监督, role 1 at place 1, becomes official-11 in towns[1].
 */
export const officials = Object.entries(names).flatMap(([role, people]) =>
  people.map((username, place) => ({
    role,
    userid: `official-${role}${place}`,
    username,
    telno: username === '曹畜牧' ? '' : `13900001${role}0${place}`,
    certno: `51A0${role}0${place}`,
    town: (place && towns[place % towns.length]?.text) || WHOLE,
    area_name: '青河县',
    area_fullname: '青林省安宁市青河县',
  })),
)

/** The people who work for the supervision of the county. */
answer({
  'GET /api/Users/GetMonitorList': lookup<typeof app.GetMonitorList>((asked): app.Official[] => {
    const { value } = asked
    const by = value('sortname') === 'town' ? 'town' : 'username'
    const found = officials.filter(
      ({ role, username, town }) =>
        role === value('roleFlag') &&
        isChosen(asked, towns.find(({ text }) => text === town)?.value ?? AREA.county) &&
        username.includes(value('username')) &&
        (['', town].includes(value('town')) || town === WHOLE),
    )
    // Sorting in place is harmless to the shared list, because filter has made a new array.
    if (value('sortname')) found.sort((one, other) => (one[by] ?? '').localeCompare(other[by] ?? '', 'zh-CN'))
    if (value('sortorder') === 'desc') found.reverse()
    return pageOf(found, value('PageIndex'), value('PageSize')).map(({ role, ...official }) => official)
  }),
})
