import { watch } from 'vue'
import { withoutZero } from '#requests'

/** What a form has put in by itself, beginning with the first values. It belongs to the record, so a draft knows it too. */
interface Supposing<Texts extends object> {
  supposed: Texts
}

type Held = Record<string, string | undefined>

/** Puts in what a form can tell by itself, wherever its user has said nothing else. What he has emptied stays empty. */
export function suppose<Texts extends object>(record: Supposing<Texts>, news: Partial<NoInfer<Texts>>): void {
  const [held, supposed] = [record as object as Held, record.supposed as Held]
  for (const [name, text] of Object.entries(news as Held)) {
    if (held[name] === supposed[name]) held[name] = supposed[name] = text
    else delete supposed[name]
  }
}

/** Whoever types over what was supposed has said it, also if it is the same again in the end. */
export function useSupposed(record: object): void {
  if (!('supposed' in record)) return
  const { supposed: first } = record as Supposing<object>
  for (const name of Object.keys(first)) {
    const heed = (now?: string): void => {
      const supposed = record.supposed as Held
      if (withoutZero(supposed[name]) && now !== supposed[name]) delete supposed[name]
    }
    watch(() => (record as Held)[name], heed, { flush: 'sync' })
  }
}
