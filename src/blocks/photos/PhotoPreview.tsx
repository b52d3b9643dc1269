import { ImagePreview } from 'vant'
import { defineComponent, type PropType, ref, watch } from 'vue'
import { files, useView } from '../../platform'

/** Pictures in full size, one beside the other; a tap or the back key ends it. */
export const PhotoPreview = defineComponent({
  props: {
    /** Which one shows; nothing when none does. */
    place: Number,
    addresses: { type: Array as PropType<string[]>, default: () => [] },
    /** Private files, after the addresses. */
    paths: { type: Array as PropType<string[]>, default: () => [] },
  },
  emits: { 'update:place': (_place: number | undefined) => true },
  setup(props, { emit }) {
    const images = ref<string[]>([])
    const close = (): void => emit('update:place', undefined)
    useView().onBack(() => (props.place === undefined ? false : close()))

    watch(
      () => props.place,
      async place => {
        if (place === undefined) return images.value.slice(props.addresses.length).forEach(URL.revokeObjectURL)
        const own = await Promise.all(props.paths.map(files.address))
        images.value = [...props.addresses, ...own.map(address => address ?? '')]
      },
    )

    return () =>
      props.place !== undefined &&
      images.value.length > 0 && (
        <ImagePreview
          show
          images={images.value}
          startPosition={props.place}
          closeOnPopstate={false}
          onClose={close}
          teleport="body"
        />
      )
  },
})
