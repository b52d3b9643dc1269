import { defineComponent, onUnmounted, ref, watchEffect } from 'vue'
import { files } from '#platform'

/** A picture among the private files. */
export const PhotoImage = defineComponent(
  (props: { path: string }) => {
    const address = ref<string>()
    const release = (): void => {
      if (address.value) URL.revokeObjectURL(address.value)
    }
    watchEffect(async () => {
      const found = await files.address(props.path)
      release()
      address.value = found
    })
    onUnmounted(release)
    return () => address.value && <img src={address.value} alt="" />
  },
  { props: ['path'] },
)
