import { expect, test } from 'vitest'
import { merged } from './merging'

const AREA = ['area', 'province', 'city', 'district', 'town']
const filed = { area: '1', province: '青林', city: '安宁', district: '青河', town: '城关', name: '甲' }
const picture = (file_guid: string) => ({ file_guid, file_path: `/${file_guid}.jpg` })
const [one, two, three] = ['1', '2', '3'].map(picture)

interface Case {
  before: object
  own: object
  others: object
  becomes: object
  /** What differs where others win. */
  othersWin?: object
}

const cases: Record<string, Case> = {
  'different fields': {
    before: filed,
    own: { name: '乙' },
    others: { town: '石桥' },
    becomes: { name: '乙', town: '石桥' },
  },
  'one field': {
    before: filed,
    own: { name: '乙' },
    others: { name: '丙' },
    becomes: { name: '乙' },
    othersWin: { name: '丙' },
  },
  'two areas of one province': {
    before: filed,
    own: { area: '2', district: '白水', town: '' },
    others: { area: '3', city: '临江', district: '江口', town: '江口' },
    becomes: { area: '2', district: '白水', town: '' },
    othersWin: { area: '3', city: '临江', district: '江口', town: '江口' },
  },
  'areas of two provinces': {
    before: filed,
    own: { area: '2', province: '南港', city: '港南', district: '', town: '' },
    others: { area: '3', city: '临江', district: '江口', town: '江口' },
    becomes: { area: '2', province: '南港', city: '港南', district: '', town: '' },
    othersWin: { area: '3', province: '青林', city: '临江', district: '江口', town: '江口' },
  },
  'a town of an area that others have changed': {
    before: filed,
    own: { town: '石桥', name: '乙' },
    others: { area: '3', city: '临江', district: '江口', town: '' },
    becomes: { area: '3', city: '临江', district: '江口', town: '', name: '乙' },
  },
  'pictures that both have taken out': {
    before: { stored: [one, two, three] },
    own: { stored: [two, three] },
    others: { stored: [one, three] },
    becomes: { stored: [three] },
  },
  'a new picture in place of each that was taken out': {
    before: { stored: [one, two] },
    own: { stored: [two] },
    others: { stored: [three] },
    becomes: { stored: [three] },
  },
  'answers of one table': {
    before: { items: [{ answer: '' }, { answer: '' }] },
    own: { items: [{ answer: '是' }, { answer: '' }] },
    others: { items: [{ answer: '' }, { answer: '否' }] },
    becomes: { items: [{ answer: '是' }, { answer: '否' }] },
  },
}

test.for(Object.entries(cases))('%s', ([, { before, own, others, becomes, othersWin }]) => {
  const mergedFor = (wins: 'own' | 'now') =>
    merged(before, { ...before, ...own }, { ...before, ...others }, [AREA], wins)
  expect(mergedFor('own')).toEqual({ ...before, ...becomes })
  expect(mergedFor('now')).toEqual({ ...before, ...becomes, ...othersWin })
})
