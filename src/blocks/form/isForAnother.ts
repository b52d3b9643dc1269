import { computed, nextTick, ref } from 'vue'
import { forget, photoListsIn } from '#blocks/photos'
import { confirm, yesOrNo } from '#platform'

/** The farm, lorry, batch or certificate that a record is about, in a form that can't put it aside. */
interface Thing<Held extends object> {
  record: Held
  /** What the user calls it, as "养殖户", and which one it is. */
  called: string
  name: () => string
  /** What belongs to it, as it is before anything has been entered. */
  anew: () => Partial<Held>
  /** By what of that it shows that something has been entered for this one, if not by all. */
  work?: readonly (keyof Held)[]
  /** Whoever changes a stored record can only correct it. */
  isStored?: boolean
}

const namesIn = <Held extends object>(fresh: Partial<Held>) => Object.keys(fresh) as (keyof Held)[]

function isBegun<Held extends object>({ record, anew, work }: Thing<Held>): boolean {
  const fresh = anew()
  return (work ?? namesIn(fresh)).some(name => JSON.stringify(record[name]) !== JSON.stringify(fresh[name]))
}

/**
 * Asks whoever names another thing, once something belongs to the first one: a correction keeps all of that, and another
 * one begins with an empty record. A no means that it was corrected. Who turns back says neither, and changes nothing.
 */
export async function isForAnother<Held extends object>(thing: Thing<Held>, next = ''): Promise<boolean | undefined> {
  const { record, called, name, anew, isStored } = thing
  if (!name() || !(isStored || isBegun(thing))) return true
  const text = `本单的${called}是${name()}${next && `，现在是${next}`}。`
  if (isStored) return (await confirm(`${text}是否更正本单？`)) ? false : undefined
  const isAnother = await yesOrNo(`${text}已有的照片和填写内容是否清空？`, { yes: '清空重填', no: '更正本单' })
  if (isAnother) {
    const fresh = anew()
    void forget(namesIn(fresh).flatMap(one => photoListsIn(record[one]).flat()))
    Object.assign(record, fresh)
  }
  return isAnother
}

/** What the field is given into which such a name is typed. */
interface TypedName {
  readonly: boolean
  onClick?: () => void
  onFocus: () => void
  onBlur: (left: FocusEvent) => void
}

/** For a name that is typed: once something belongs to it, a tap on its field asks first. */
export function useTypedName<Held extends object>(thing: Thing<Held>): () => TypedName {
  const isTyping = ref(false)
  const isBound = computed(() => !thing.isStored && !!thing.name() && isBegun(thing))

  async function tap(tapped?: MouseEvent): Promise<void> {
    const field = tapped?.currentTarget as Element | null
    const [group, place] = [field?.parentElement, [...(field?.parentElement?.children ?? [])].indexOf(field as Element)]
    if ((await isForAnother(thing)) === undefined) return
    isTyping.value = true
    // One that can be typed into is drawn anew.
    await nextTick()
    group?.children[place]?.querySelector('input')?.focus()
  }

  return () => {
    const readonly = isBound.value && !isTyping.value
    return {
      readonly,
      onClick: readonly ? tap : undefined,
      onFocus: () => {
        isTyping.value ||= !readonly
      },
      // A plate is also chosen beside what is typed of it.
      onBlur: ({ target, relatedTarget }) => {
        isTyping.value = !!(target as Element).closest('.van-field')?.contains(relatedTarget as Node | null)
      },
    }
  }
}

/**
 * The same for a person's name, which is put right more often than it is exchanged: whoever only goes on with it or shortens
 * it is asked nothing, and anybody else once he leaves the field.
 */
export function usePersonName<Held extends object>(thing: Thing<Held>, rename: (name: string) => void) {
  let former = ''
  return {
    onFocus() {
      former = thing.name() || former
    },
    async onBlur() {
      const name = thing.name()
      if (name.startsWith(former) || former.startsWith(name)) return
      const isMeant = (await isForAnother({ ...thing, name: () => former }, name)) !== undefined
      rename(isMeant ? name : former)
    },
  }
}
