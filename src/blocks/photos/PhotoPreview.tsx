import { ImagePreview } from 'vant'
import { defineComponent, nextTick, type PropType, ref, watch } from 'vue'
import { useView } from '#platform'

export interface Shown {
  images: string[]
  /** With which one it begins. */
  place: number
}

/** The control names neither itself nor its pictures, and calls the shade behind it, which no tap reaches, a button. */
const NAMES = {
  'aria-label': '大图',
  overlayProps: { role: undefined, tabindex: undefined },
  onLoadCapture: ({ target }: Event) => Object.assign(target ?? {}, { alt: '照片' }),
}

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
        await nextTick()
        drawn.value = !!shown
      },
    )
    return () =>
      props.shown && (
        <ImagePreview
          {...NAMES}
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
