import { Page } from '#blocks/page'
import { defineScreen } from '#platform'
import './vetDrugs.css'

/** A player that fills the screen. No film comes with this version of the client. */
export default defineScreen<{ title: string }>(view => () => (
  <Page title={view.extras.title}>
    <video class="video-player" controls muted playsinline />
  </Page>
))
