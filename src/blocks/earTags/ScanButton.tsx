import { defineComponent, ref } from 'vue'
import { FieldButton } from '#blocks/form'
import { offersScanner, toMobileScan } from './scanner'

/** Stands at the end of a field and starts the scanner; `setMobileErno` hears of the tags, if any were read. */
export const ScanButton = defineComponent(
  (props: { setMobileErno: (tags: string[]) => unknown }) => {
    const busy = ref(false)

    async function scan(): Promise<void> {
      busy.value = true
      const tags = await toMobileScan().finally(() => (busy.value = false))
      if (tags.length) props.setMobileErno(tags)
    }

    return () => offersScanner() && <FieldButton icon="scan" label="扫描耳标" disabled={busy.value} onClick={scan} />
  },
  { props: ['setMobileErno'] },
)
