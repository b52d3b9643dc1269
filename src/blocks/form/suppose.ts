/**
 * Puts in what a form can tell by itself, wherever its user hasn't said anything else. The record holds what was `supposed` last,
 * so its draft does too.
 */
export function suppose<Held extends { supposed: object }>(record: Held, news: Partial<Held>): void {
  const held = record as Record<string, unknown>
  const supposed = record.supposed as Record<string, unknown>
  for (const [name, value] of Object.entries(news)) {
    if (['', supposed[name]].includes(held[name])) held[name] = supposed[name] = value
    // Whatever he says from now on is his, also if it is the same.
    else delete supposed[name]
  }
}
