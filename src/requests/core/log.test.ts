import { expect, test } from 'vitest'
import { withoutSecrets } from './log'

const PASSWORD = 'x"TOP&SECRET\\,"TOP SECRET'
const json = JSON.stringify

test.for([
  ['a record', { account: 'met', pwd: PASSWORD, more: [{ push_token: PASSWORD }] }],
  ['a list of pairs', [['token', PASSWORD]]],
  ['JSON in JSON in JSON', json({ data: json({ data: json({ token: PASSWORD, account: 'met' }) }) })],
  ['JSON that is cut off', json({ account: 'met', data: json({ pwd: PASSWORD }) }).slice(0, -4)],
  ['JSON in a sentence', `reply: ${json({ token: PASSWORD, account: 'met' })}`],
  ['a form', `token=${encodeURIComponent(PASSWORD)}&account=met`],
  ['an address in an address', `http://x/?to=${encodeURIComponent(`http://y/?pwd=${encodeURIComponent(PASSWORD)}`)}`],
  ['JSON in an address', `http://x/?data=${encodeURIComponent(json({ pwd: PASSWORD }))}&account=met`],
])('%s is shown without its secrets', ([, value]) => {
  expect(json(withoutSecrets(value))).not.toMatch(/TOP|SECRET/)
})

test('everything else stays readable', () => {
  const record = { account: 'met', note: 'token of thanks, 50% "off"', rows: [1, null, [2, 3]], tokens: 'kept' }
  expect(withoutSecrets(record)).toEqual(record)
})
