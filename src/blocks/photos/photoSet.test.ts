import { expect, test } from 'vitest'
import type { Photo } from './capture'
import {
  firstWithoutPhoto,
  newPhotoSet,
  photoCategory,
  picturesByCategory,
  quotedRemovals,
  storedByCategory,
} from './photoSet'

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

test('only plain ids are put into quotes', () => {
  expect(quotedRemovals({ ...newPhotoSet(), removed: ['12', "1') or ('1", '', 'a-F'] })).toBe("'12','a-F'")
})
