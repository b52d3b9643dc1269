import { expect, test } from 'vitest'
import {
  answeredBlocks,
  firstWithoutPhoto,
  newPhotoSet,
  photoCategory,
  picturesByCategory,
  quotedRemovals,
  storedByCategory,
} from '.'
import type { Photo } from './capture'

const siteAndLicence = () =>
  newPhotoSet([photoCategory('现场', { required: true }), photoCategory('证照', { id: 3, required: true })])
const taken = (path: string, block: string): Photo => ({ path, block, size: 1, name: '', point: '|', type: 'gallery' })

test('pictures go in the order of the page, with their category as their type', () => {
  const set = { ...siteAndLicence(), taken: [taken('licence', '3'), taken('site', '0')] }
  expect(picturesByCategory(set)).toMatchObject({ pics: ['site', 'licence'], file_tbtype: ['0', '3'] })
})

test('a stored picture counts for its own category, and is not sent again', () => {
  const set = { ...siteAndLicence(), stored: storedByCategory([{ file_id: 3, file_tbtype: 0, file_path: 'a.jpg' }]) }
  expect(firstWithoutPhoto(set)?.photo_name).toBe('证照')
  expect(picturesByCategory(set).pics).toEqual([])
})

const ARCHIVE = { flag_id: 7, photo_name: '养殖档案查验', is_must: 1, present_only: 1, choose_item: '有/无' }

test.for([
  [1, '1', false, undefined],
  [0, '0', false, '养殖档案查验'],
  [1, '1', true, '养殖档案查验'],
  [0, '0', true, undefined],
] as const)(
  'farm records with the mark %s and the answer %s, by the mark alone: %s, lack a picture: %s',
  ([is_must, answer, mustAlone, missing]) => {
    const set = { ...newPhotoSet([{ ...ARCHIVE, is_must }]), answers: { 7: answer }, mustAlone }
    expect(firstWithoutPhoto(set)?.photo_name).toBe(missing)
  },
)

test('blocks go back whole, each with the answer to its question', () => {
  const set = { ...newPhotoSet([ARCHIVE, { ...ARCHIVE, flag_id: 8 }]), answers: { 7: '0' } }
  expect(answeredBlocks(set)).toEqual([
    { ...ARCHIVE, res: '0' },
    { ...ARCHIVE, flag_id: 8, res: '' },
  ])
})

test('only plain ids are put into quotes', () => {
  expect(quotedRemovals({ ...newPhotoSet(), removed: ['12', "1') or ('1", '', 'a-F'] })).toBe("'12','a-F'")
})
