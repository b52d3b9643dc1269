import {
  type InjectionKey,
  inject,
  type MaybeRefOrGetter,
  onMounted,
  onUnmounted,
  provide,
  type Ref,
  shallowRef,
  toValue,
} from 'vue'
import { bringIntoView } from './sight'

/** How the required fields of a form are judged and named. */
export interface FieldRules {
  /** What counts as nothing; by default an empty text, and what was never given. */
  isEmpty?: (value: unknown) => boolean
  /** What the user reads, from the field's name in messages. */
  missing?: (name: string) => string
}

export interface RequiredField {
  /** Holds also while `v-show` hides the field; one that isn't drawn at all is not asked for. */
  required?: boolean
  label?: string
  placeholder?: string
  /** The field's name in messages; without it its placeholder, or else its label. */
  said?: string
  /** The whole message, where it isn't made from a name. */
  whenMissing?: string
  /** What is wrong with its value, which holds the form up like a missing one; a function where the clock decides. */
  objection?: MaybeRefOrGetter<string | undefined>
  modelValue?: unknown
}

interface Entry {
  element: () => Element | undefined
  problem: () => string | undefined
}

interface Fields {
  rules: FieldRules
  entries: Set<Entry>
  /** The field that held up the last submission. */
  wrong: Ref<Entry | undefined>
}

const FIELDS: InjectionKey<Fields> = Symbol('fields of the form')

/** Also what reads as zero counts as nothing. */
export const blankOrZero = (value: unknown): boolean => !String(value ?? '').trim() || Number(value) === 0

const isBlank = (value: unknown): boolean => value === '' || value === null || value === undefined

/** Gathers the fields below; what comes back finds the first one in page order that is missing, and brings it into view. */
export function useRequiredFields(rules: FieldRules = {}): () => string | undefined {
  const entries = new Set<Entry>()
  const wrong = shallowRef<Entry>()
  provide(FIELDS, { rules, entries, wrong })
  return () => {
    wrong.value = [...entries].filter(entry => entry.problem()).sort(inPageOrder)[0]
    void bringIntoView(wrong.value?.element())
    return wrong.value?.problem()
  }
}

function inPageOrder(one: Entry, other: Entry): number {
  const [first, second] = [one.element(), other.element()]
  if (!first || !second) return 0
  return first.compareDocumentPosition(second) & Node.DOCUMENT_POSITION_FOLLOWING ? -1 : 1
}

/** Makes a field known to its form; answers whether it is the one that holds the form up. */
export function useRequiredField(field: () => RequiredField, element: Entry['element']): () => boolean {
  const form = inject(FIELDS, undefined)
  const entry: Entry = {
    element,
    problem() {
      const { required, whenMissing, said, placeholder, label, modelValue, objection } = field()
      const { isEmpty = isBlank, missing = (name: string) => `${name} 不允许为空` } = form?.rules ?? {}
      if (!required || !isEmpty(modelValue)) return toValue(objection)
      return whenMissing ?? missing(said ?? placeholder ?? label?.replace(/：$/, '') ?? '')
    },
  }
  onMounted(() => form?.entries.add(entry))
  onUnmounted(() => form?.entries.delete(entry))
  return () => form?.wrong.value === entry && !!entry.problem()
}
