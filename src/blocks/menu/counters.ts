import { aside, asText, type Operation, type Policy, type RequestResult } from '#requests'
import type { OpenMenu } from './menu'

/**
 * Asks for figures and shows them. Each field stands with what it shows when the reply lacks it; `undefined` leaves the
 * text that was there.
 */
export async function showCounts<Args extends unknown[], Reply extends object>(
  menu: OpenMenu,
  operation: Operation<Args, RequestResult<Reply>>,
  args: NoInfer<Args>,
  fields: { [Field in keyof Reply]?: string | undefined },
  policy?: Policy<Reply>,
): Promise<void> {
  if (!menu.view.alive) return
  const wanted = newestFor(menu, Object.keys(fields).join())
  const reply = await menu.ask(operation, args, { ...aside, wanted, ...policy })
  if (!reply) return
  for (const field of Object.keys(fields) as (keyof Reply & string)[]) {
    const figure = reply[field] ?? fields[field]
    if (figure !== undefined) menu.counts[field] = asText(figure)
  }
}

/** Begins a question for some figures; it is wanted until the next one for the same. */
export function newestFor({ view, newest }: OpenMenu, figures: string): () => boolean {
  const question = Symbol()
  newest.set(figures, question)
  return () => view.alive && newest.get(figures) === question
}

/** Fields that show nothing when a reply lacks them. */
export const orNothing = <Field extends string>(...fields: Field[]): Record<Field, string> =>
  Object.fromEntries(fields.map(field => [field, ''])) as Record<Field, string>
