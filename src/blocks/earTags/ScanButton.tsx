import { defineComponent, ref } from 'vue'
import { FieldButton } from '#blocks/form'
import { offersScanner, toMobileScan } from './scanner'

/** Stands at the end of a field and starts the scanner; `setMobileErno` hears of the tags, if any were read. */
export const ScanButton = defineComponent(
  (props: { setMobileErno: (tags: string[]) => unknown }) => {
    const busy = ref(false)

    async function scan(): Promise<void> {
      busy.value = true
      const release = (): void => {
        busy.value = false
      }
      // The phone may end the scanner without an answer, and it then has to be started again.
      setTimeout(release, 3000)
      const tags = await toMobileScan().finally(release)
      if (tags.length) props.setMobileErno(tags)
    }

    return () => offersScanner() && <FieldButton icon="scan" label="扫描耳标" disabled={busy.value} onClick={scan} />
  },
  { props: ['setMobileErno'] },
)
