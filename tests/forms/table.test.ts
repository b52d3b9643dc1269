import { expect, test } from 'vitest'
import { forms } from './table'

const sources = import.meta.glob<string>('../../src/screens/**/*.{ts,tsx}', {
  query: '?raw',
  import: 'default',
  eager: true,
})

const pathFrom = (file: string, to: string): string => new URL(to, `https://client/${file}`).pathname.slice(1)
const files = new Map(Object.entries(sources).map(([file, text]) => [pathFrom('tests/forms/', file), text]))
const textOf = (file: string): string => files.get(`${file}.tsx`) ?? files.get(`${file}.ts`) ?? ''

/** Whether a screen draws the page of a form, by itself or through one of its components. */
function isForm(file: string): boolean {
  const text = textOf(file)
  const components = [...text.matchAll(/from '(\.[^']*\/[A-Z]\w*)'/g)]
  return /<\w*FormPage|filingForm[<(]/.test(text) || components.some(([, other = '']) => isForm(pathFrom(file, other)))
}

test('every form has its line in the table', () => {
  const screens = [...files].flatMap(([file, text]) =>
    [...text.matchAll(/'(\S+)': (?:named\()?\(\) => import\('(.+?)'\)/g)].map(([, address = '', to = '']) => ({
      address,
      file: pathFrom(file, to),
    })),
  )
  const found = screens.filter(({ file }) => isForm(file)).map(({ address }) => address)
  const listed = Object.keys(forms).map(name => name.split(' ')[0])
  expect([...new Set(listed)].sort()).toEqual(found.sort())
})
