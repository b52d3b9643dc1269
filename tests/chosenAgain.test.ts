import { expect, test } from 'vitest'
import { onScreen } from './everyScreen/look'
import { readyFor } from './forms/driver'
import { fillForm, type Wishes, wordsOf } from './forms/fill'

// Whoever looks into a list, and leaves it by a tap on what is chosen already, has changed nothing.

/** What the form shows, by the labels of its fields. */
const shown = (): Wishes =>
  Object.fromEntries(
    onScreen('.van-field').map(field => {
      const { value = '' } = field.querySelector<HTMLInputElement>('input:not([type=radio]), textarea') ?? {}
      return [
        wordsOf(field.querySelector('.van-field__label')),
        wordsOf(field.querySelector('[role=radio][aria-checked=true]')) || value,
      ]
    }),
  )

test.for([
  ['pages/jy_shenbao_form', ['动物种类', '用途', '到达地点']],
  ['pages/jy_shenbao_form2', ['动物种类', '用途', '到达地点']],
  ['pages/jy_shenbao_form_detail inspects', ['运载方式']],
  ['pages/clba_ksxc', ['运输种类', '用途', '检疫地区', '到达地点']],
  ['pages/caigou_form', ['操作', '类别']],
] as const)('%s', async ([name, choices]) => {
  const form = await readyFor(name)
  await form.open()
  await fillForm(form.wishes)
  // What a choice has brought along can be changed by hand.
  if (name === 'pages/jy_shenbao_form2') await fillForm({ 货主: '某货主' })
  const before = shown()
  const alone = Object.fromEntries(Object.keys(before).map(field => [field, '']))
  for (const choice of choices) {
    // A tree opens at the level of what is chosen.
    const held = before[choice]?.split(/[/,]/).at(-1)
    expect(held, choice).toBeTruthy()
    await fillForm({ ...alone, [choice]: held ?? '' })
    expect(shown(), choice).toEqual(before)
  }
})
