import { expect, test } from 'vitest'
import { startClient } from '../client'
import { fileForm, forms, openForm } from './table'

test.for(Object.keys(forms))('%s can be filled and sent', async name => {
  await startClient()
  const { sent, said } = await fileForm(await openForm(name))
  expect(sent?.values, said.join()).toBeDefined()
})
