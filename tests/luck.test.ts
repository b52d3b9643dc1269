import { expect, test } from 'vitest'
import { file, readyFor } from './forms/driver'
import { failEachOnce } from './forms/luck'
import { differences } from './forms/sent'
import { forms } from './forms/table'

// What is sent doesn't depend on luck: every lookup of a form fails once, and the same record arrives.

/** What still goes out differently. A row that has been mended fails here until its line is gone. */
const owed: Record<string, string> = {
  'pages/jy_shenbao_form_fzzw': 'goes out at once with photo blocks that came only then, and that nobody has seen',
}

for (const name of Object.keys(forms)) {
  const run = name in owed ? test.fails : test
  run(name, async () => {
    const calm = await file(await readyFor(name))
    expect(calm.sent, calm.said.join()).toBeDefined()
    const form = await readyFor(name)
    failEachOnce(form.to)
    const { sent, said } = await file(form, 6)
    expect(differences(calm.sent, sent), said.join()).toEqual([])
  })
}
