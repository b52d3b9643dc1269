import { Page } from '../../blocks/Page'
import { defineScreen } from '../../platform'
import { agreement } from './agreement'

/** The terms of use, to be read before they are accepted. */
export default defineScreen<{ title?: string }>(view => () => (
  <Page title={view.extras.title ?? '服务协议'}>
    <article class="card">
      {agreement.map(({ heading, text }) => (
        <section>
          <h3>{heading}</h3>
          <p>{text}</p>
        </section>
      ))}
    </article>
  </Page>
))
