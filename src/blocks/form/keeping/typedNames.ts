import { computed } from 'vue'
import { beginOrCorrect, isBound, type Thing } from './beginOrCorrect'
import { useNameLock } from './useNameLock'

/** For a name that is typed: once something belongs to it, a tap on its field asks first. */
export function useTypedName<Held extends object>(thing: Thing<Held>) {
  const isLocked = computed(() => isBound(thing))
  return useNameLock({
    isBound: () => isLocked.value,
    mayChange: async () => (await beginOrCorrect(thing)) !== 'unchanged',
  }).field
}

/**
 * The same for a person's name, which is put right more often than it is exchanged: whoever only goes on with it or shortens
 * it is asked nothing, and anybody else once he leaves the field.
 */
export function usePersonName<Held extends object>(thing: Thing<Held>, rename: (name: string) => void) {
  let former = ''
  return {
    onFocus() {
      const name = thing.name()
      // A name that was only shortened is still the same one's.
      if (!former.startsWith(name)) former = name
    },
    async onBlur() {
      const name = thing.name()
      if (name.startsWith(former) || former.startsWith(name)) return
      const isMeant = (await beginOrCorrect({ ...thing, name: () => former }, name)) !== 'unchanged'
      rename(isMeant ? name : former)
    },
  }
}
