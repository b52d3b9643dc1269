import { Cascader } from 'vant'
import { defineComponent, nextTick, type SetupContext, shallowRef } from 'vue'
import { Sheet } from '#blocks/page'
import { waitFor, yesOrNo } from '#platform'
import { type PickerEntry, withoutZero } from '#requests'
import type { FieldGiven } from './fields'
import { TapField } from './TapField'
import { areWords, type Choices } from './useChoices'

interface TreeGiven extends FieldGiven {
  modelValue?: string
  choices: Choices
  /** Stands over the choices; by default the label. */
  heading?: string
  /** As in `TapField`. */
  onClear?: () => unknown
}

/** The chosen entries, from the first level to the last. */
const pick = (_path: PickerEntry[]) => true
const emits = { 'update:modelValue': (_held: string) => true, pick }

/** A choice from a list or a tree; the field holds the chosen names, joined. */
export const PickField = defineComponent(
  (props: TreeGiven & { joint?: string }, { attrs, emit }: SetupContext<typeof emits>) => {
    const joint = props.joint ?? '/'
    function take(path: PickerEntry[]): void {
      emit('update:modelValue', namesOf(path, joint))
      emit('pick', path)
    }
    return () => {
      const { choices, modelValue } = props
      const path = pathOf(choices.entries, (modelValue ?? '').split(joint))
      return <TreeField {...attrs} choices={choices} modelValue={modelValue} chosen={path.at(-1)} onPick={take} />
    }
  },
  { inheritAttrs: false, emits, props: ['modelValue', 'choices', 'joint'] },
)

/**
 * The same, but the field holds the entry's value and shows its name. A code that a fetched list no longer has counts as
 * none; a word, or what has left a fixed list, stands for itself.
 */
export const SelectField = defineComponent(
  (props: TreeGiven, { attrs, emit }: SetupContext<typeof emits>) => {
    function take(path: PickerEntry[]): void {
      emit('update:modelValue', String(path.at(-1)?.value ?? ''))
      emit('pick', path)
    }
    return () => {
      const { choices } = props
      const path = pathTo(choices.entries, String(props.modelValue ?? ''))
      const isCode = choices.load && !areWords(choices.entries)
      const shown = path.length || isCode ? namesOf(path) : withoutZero(props.modelValue)
      return <TreeField {...attrs} choices={choices} modelValue={shown} chosen={path.at(-1)} onPick={take} />
    }
  },
  { inheritAttrs: false, emits, props: ['modelValue', 'choices'] },
)

interface TreeFieldProps extends TreeGiven {
  /** Where the tree opens. */
  chosen?: PickerEntry
  /** What every tap does first, such as fetching the choices anew. */
  prepare?: () => unknown
}

/** A choice from a tree for a form that says itself what the field shows, and what a pick changes. */
export const TreeField = defineComponent(
  (props: TreeFieldProps, { attrs, emit }: SetupContext<{ pick: typeof pick }>) => {
    /** What the open sheet offers. Choices that are renewed meanwhile mustn't move under the thumb. */
    const offered = shallowRef<{ places: Place[]; at?: string }>()

    async function tap(): Promise<void> {
      await props.prepare?.()
      const { choices } = props
      // Under the indicator nothing else is begun, over which the sheet would open.
      if (!choices.entries.length && choices.load) await waitFor(choices.load())
      if (!choices.entries.length) {
        // Why a list didn't come has been told, by itself or by what prepares it.
        if (!choices.none) return
        const again = (await yesOrNo('暂无可选项！', { yes: '知道了', no: '重新加载' })) === false
        return again ? tap() : undefined
      }
      // What has just come says only with the next drawing what is chosen.
      await nextTick()
      const places = placesOf(props.choices.entries)
      offered.value = { places, at: placeOf(places, props.chosen)?.at }
    }

    function close(): void {
      offered.value = undefined
    }

    function finish({ selectedOptions }: { selectedOptions: Place[] }): void {
      close()
      emit(
        'pick',
        selectedOptions.map(({ entry }) => entry),
      )
    }

    return () => (
      <TapField {...attrs} onTap={tap}>
        <Sheet show={!!offered.value} onUpdate:show={close}>
          {offered.value && (
            <Cascader
              class={{ 'one-level': !offered.value.places.some(({ children }) => children) }}
              title={props.heading ?? String(attrs.label ?? '').replace(/：$/, '')}
              options={offered.value.places}
              fieldNames={{ value: 'at' }}
              modelValue={offered.value.at}
              placeholder="请选择"
              onClose={close}
              onFinish={finish}
            />
          )}
        </Sheet>
      </TapField>
    )
  },
  { inheritAttrs: false, emits: { pick }, props: ['choices', 'chosen', 'heading', 'prepare'] },
)

const namesOf = (path: PickerEntry[], joint = '/'): string => path.map(({ text }) => text).join(joint)

/** The entries that lead down the tree to the one with this value. */
function pathTo(entries: PickerEntry[], value: string): PickerEntry[] {
  for (const entry of entries) {
    const below = pathTo(entry.children ?? [], value)
    if (below.length || String(entry.value) === value) return [entry, ...below]
  }
  return []
}

/** The entries whose names, or values, lead down the tree, as far as they do. */
export function pathOf(
  entries: PickerEntry[],
  [first, ...rest]: string[],
  by: 'text' | 'value' = 'text',
): PickerEntry[] {
  const found = entries.find(entry => String(entry[by]) === first)
  return found ? [found, ...pathOf(found.children ?? [], rest, by)] : []
}

/** An entry as the control gets it: known by where it stands, since two towns may have a village of the same name and value. */
interface Place {
  at: string
  text: string
  disabled?: boolean
  entry: PickerEntry
  children?: Place[]
}

/** A level without entries ends the choice instead of asking for another one. */
const placesOf = (entries: PickerEntry[], above = ''): Place[] =>
  entries.map((entry, place) => {
    const { text, disabled, children } = entry
    const at = `${above}/${place}`
    return { at, text, disabled, entry, children: children?.length ? placesOf(children, at) : undefined }
  })

function placeOf(places: Place[], wanted?: PickerEntry): Place | undefined {
  for (const place of places) {
    const found = place.entry === wanted ? place : placeOf(place.children ?? [], wanted)
    if (found) return found
  }
  return undefined
}
