import { defineComponent, nextTick, type PropType, ref, shallowRef, watch } from 'vue'
import { attempt, useView, wait } from '#platform'

export interface Shown {
  images: string[]
  /** With which one it begins. */
  place: number
}

/** The control names neither itself nor its pictures, and calls the shade behind it, which no tap reaches, a button. */
const MENDED = {
  'aria-label': '大图',
  overlayProps: { role: undefined, tabindex: undefined },
  onLoadCapture: ({ target }: Event) => Object.assign(target ?? {}, { alt: '照片' }),
  // It doesn't wait for a click, which a tap that nobody meant doesn't become.
  onTouchendCapture: (event: Event) => event.defaultPrevented && event.stopPropagation(),
}

/** Most records are sent without a look at a picture in full size, so this comes with the first one. */
const control = shallowRef<typeof import('./fullSize')>()

/** Pictures in full size, one beside the other; a tap or the back key ends it. */
export const PhotoPreview = defineComponent({
  props: { shown: Object as PropType<Shown> },
  emits: { 'update:shown': (_shown: Shown | undefined) => true },
  setup(props, { emit }) {
    const close = (): void => emit('update:shown', undefined)
    useView().onBack(() => (props.shown ? close() : false))
    // It goes to its first place only when it is drawn before it shows.
    const drawn = ref(false)
    watch(
      () => props.shown,
      async shown => {
        if (shown) control.value ??= await attempt(() => import('./fullSize')).finally(wait('', { onBack: close }))
        if (!control.value) return close()
        await nextTick()
        drawn.value = !!props.shown
      },
    )
    return () =>
      props.shown &&
      control.value && (
        <control.value.ImagePreview
          {...MENDED}
          show={drawn.value}
          images={props.shown.images}
          startPosition={props.shown.place}
          closeOnPopstate={false}
          onUpdate:show={close}
          teleport="body"
        />
      )
  },
})
