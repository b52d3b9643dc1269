import { ref } from 'vue'
import { Page, Retry } from '#blocks/page'
import { defineScreen, storage } from '#platform'
import './vetDrugs.css'

/** The server's code, for others to scan. */
export default defineScreen<{ data_title?: string | null }>(view => {
  const address = `${storage.get('$Lumek_server') ?? ''}/file/qrcode.png`
  const failed = ref(false)
  return () => (
    <Page title="分享">
      {failed.value ? (
        <Retry onRetry={view.reload} />
      ) : (
        <div class="card share-code">
          <img src={address} alt="二维码" onError={() => (failed.value = true)} />
        </div>
      )}
    </Page>
  )
})
