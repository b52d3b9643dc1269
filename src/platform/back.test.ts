/*
 * Runs the back key listener against real browser history and checks which views remain.
 */
import { expect, onTestFinished, test, vi } from 'vitest'
import { startClient } from '#tests/client'
import { findView, openView } from '#tests/unchecked'
import { addRoutes, defineScreen, ENTRY, useBackKey } from '.'

addRoutes({ 'pages/plain': async () => ({ default: defineScreen(() => () => null) }) })

test('the back key pressed twice in a row closes two views and does not leave the client', async () => {
  onTestFinished(useBackKey())
  await startClient()
  for (const id of ['one', 'two', 'three']) await openView('pages/plain', { id })
  history.back()
  // Both calls come before any popstate event arrives, so the second step needs an entry that is
  // already in the history.
  history.back()
  await vi.waitFor(() => expect(findView('two')).toBeUndefined())
  expect(findView('one')).toBeDefined()
  expect(findView(ENTRY)).toBeDefined()
})
