import { expect, test } from 'vitest'
import { storage } from '#platform'
import { ownEntry, ownText } from './ownText'
import { setState } from './session'

const PLACES = {
  'a key': (at?: string) => ownText('draft', at),
  'an entry': (at?: string) => ownEntry('drafts', 'form', at),
}

test.for(Object.entries(PLACES))('%s holds a text for each user and farm, who find theirs again', ([, placeAt]) => {
  const as = (userid: string, at?: string) => {
    setState({ userid })
    return placeAt(at)
  }
  as('a').set('{"of":"a"}')
  expect(as('b').get()).toBe('')
  as('b').set('{"of":"b"}')
  as('a', 'farm').set('{"of":"a at the farm"}')
  expect([as('a').get(), as('b').get(), as('a', 'farm').get()]).toEqual([
    '{"of":"a"}',
    '{"of":"b"}',
    '{"of":"a at the farm"}',
  ])
  as('a').clear()
  expect([as('a').get(), as('b').get(), as('a', 'farm').get()]).toEqual(['', '{"of":"b"}', '{"of":"a at the farm"}'])
  as('a').set('{"of":"a again"}')
  as('b').clear()
  expect([as('a').get(), as('b').get()]).toEqual(['{"of":"a again"}', ''])
})

test('a text without a mark, as earlier versions left it, is taken by whoever finds it', () => {
  setState({ userid: 'a' })
  storage.set('draft', 'unmarked')
  expect(ownText('draft').get()).toBe('unmarked')
  setState({ userid: 'b' })
  expect(ownText('draft').get()).toBe('')
})

test('a user whose number is longer than a number can be finds his entry again', () => {
  setState({ userid: '1234567890123456789' })
  const draft = ownEntry('drafts', 'form')
  draft.set('{"of":"him"}')
  expect(draft.get()).toBe('{"of":"him"}')
})
