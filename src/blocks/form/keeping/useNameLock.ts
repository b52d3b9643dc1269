import { nextTick, ref } from 'vue'

/** The field in which stands what a record is about: a certificate, a lorry, a farm. */
interface Name {
  /** Whether something was done under this name. */
  isBound: () => boolean
  /** Asks before it is typed over. Whoever taps into what he is typing mends a slip. */
  mayChange: (isSlip: boolean) => Promise<boolean>
}

/** Once something was done under a name, a tap on its field asks first. Whoever has agreed can type until he leaves it. */
export function useNameLock({ isBound, mayChange }: Name) {
  const stage = ref<'typing' | 'agreed'>()

  async function tap({ currentTarget }: MouseEvent): Promise<void> {
    const group = (currentTarget as Element).parentElement
    const place = [...(group?.children ?? [])].indexOf(currentTarget as Element)
    if (!(await mayChange(stage.value === 'typing'))) return
    stage.value = 'agreed'
    // One that can be typed into is drawn anew.
    await nextTick()
    group?.children[place]?.querySelector('input')?.focus()
  }

  return {
    agree(): void {
      stage.value = 'agreed'
    },
    close(): void {
      stage.value = undefined
    },
    /** What the field is given. */
    field() {
      const asks = stage.value !== 'agreed' && isBound()
      const readonly = asks && !stage.value
      return {
        readonly,
        rightIcon: readonly ? 'arrow' : undefined,
        onClick: asks ? tap : undefined,
        onFocus() {
          if (!readonly) stage.value ??= 'typing'
        },
        onBlur({ target, relatedTarget }: FocusEvent) {
          // A plate is also chosen beside what is typed of it.
          const isWithin = (target as Element).closest('.van-field')?.contains(relatedTarget as Node | null)
          if (!isWithin) stage.value = undefined
        },
      }
    },
  }
}
