import { shallowRef } from 'vue'
import type { FieldGiven } from '#blocks/form'
import { alert } from '#platform'
import { app, useAsk } from '#requests'

/** What the server explains about the fields of a form. Spread what comes back for a key over its field. */
export function useFieldHelp(form: string): (key: string) => FieldGiven | undefined {
  const helps = shallowRef<app.FieldHelp[]>()
  void useAsk()(app.GetFormIntro, [form], { offline: () => alert('网络无连接！') }).then(found => (helps.value = found))

  return key => {
    const help = helps.value?.find(({ key_text }) => key_text === key)
    if (!help) return undefined
    return {
      leftIcon: 'info-o',
      onClickLeftIcon(tap: Event) {
        // The same tap would open the field's choices.
        tap.stopPropagation()
        void alert(help.explain, { title: '' })
      },
    }
  }
}
