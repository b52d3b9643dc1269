import { type Address, isWaiting, openLink, relay, type View } from '#platform'
import { extrasOf, forms } from '../tests/forms/table'
import { logIn } from './measure'

type Open = () => Promise<View | undefined>

export const onTop = <Found extends Element>(selector: string): Found[] => [
  ...([...document.querySelectorAll('.view')].at(-1)?.querySelectorAll<Found>(selector) ?? []),
]

/** Until its fields or pictures stand and nothing is waited for, with the stand-in's time for the replies. */
async function drawn(open: Open): Promise<View> {
  const view = await open()
  const end = performance.now() + 10_000
  while (!view || isWaiting() || !onTop('.van-field, .photo-strip').length) {
    if (performance.now() > end) throw new Error(`${view?.address} shows no field`)
    await new Promise(resolve => setTimeout(resolve))
  }
  document.body.getBoundingClientRect()
  return view
}

/** The figures that are taken of each form, by its address; the greatest where an address has several. */
export async function ofEveryForm(
  take: (open: () => Promise<View>) => Promise<number[]>,
): Promise<Map<string, number>> {
  const figures = new Map<string, number>()
  for (const account of new Set(Object.values(forms).map(form => form.as))) {
    await logIn(account)
    for (const [name, form] of Object.entries(forms)) {
      if (form.as !== account) continue
      const link = relay(name.split(' ')[0] as Address, { extras: await extrasOf(form) })
      const open = () => openLink(link)
      let address = ''
      const taken = await take(async () => {
        const view = await drawn(open)
        address = view.address
        return view
      })
      for (const figure of taken) figures.set(address, Math.max(figure, figures.get(address) ?? 0))
      const said = document.querySelector('.dialog')?.textContent
      if (said) throw new Error(`${address} says ${said}`)
    }
  }
  return figures
}
