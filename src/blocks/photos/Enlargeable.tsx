import { defineComponent, ref } from 'vue'
import { PhotoPreview, type Shown } from './PhotoPreview'
import './photos.css'

/** A picture that a tap shows in full size, in one row with all others of its page. */
export const Enlargeable = defineComponent({
  props: { label: { type: String, required: true } },
  setup(props, { slots }) {
    const shown = ref<Shown>()

    function show({ currentTarget }: MouseEvent): void {
      const tapped = currentTarget as HTMLElement
      const images = [...(tapped.closest('main') ?? tapped).querySelectorAll<HTMLImageElement>('.photo-open img')]
      shown.value = {
        images: images.map(({ src }) => src),
        place: images.findIndex(image => tapped.contains(image)),
      }
    }

    return () => [
      <button type="button" class="photo-open" aria-label={props.label} onClick={show}>
        {slots.default?.()}
      </button>,
      <PhotoPreview v-model:shown={shown.value} />,
    ]
  },
})
