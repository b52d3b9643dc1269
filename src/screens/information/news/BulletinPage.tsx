import { Cell, CellGroup } from 'vant'
import { defineComponent } from 'vue'
import { openDocument } from '#blocks/phone'
import { RecordPage, useRecord } from '#blocks/record'
import { call, callIn, runtime, useView } from '#platform'
import { app } from '#requests'
import { bodyOf } from './body'
import './bulletin.css'

const DOCUMENT = /\.(pdf|docx?|xlsx?|pptx?|wps|et|ofd|zip|rar|7z)$/i

/** One bulletin: what it says, who says it, and what hangs on it. */
export const BulletinPage = defineComponent(
  ({ title, bulletin_id }: { title: string; bulletin_id?: string }) => {
    const view = useView()
    const stored = useRecord(
      ask => ask(app.Getpushdetail, [bulletin_id]),
      () => {
        if (bulletin_id) callIn(view.opener, 'markRead', bulletin_id)
        // The menus count what the user hasn't read.
        call('index-menu-info', 'getSuminfo')
        call('index-list-todo', 'pulldownRefresh')
      },
    )

    /** Its links lead out of the client, into a page of their own. Documents don't show there, but in the browser. */
    function follow(tap: MouseEvent): void {
      const link = (tap.target as Element).closest('a')
      if (!link) return
      tap.preventDefault()
      const list_page = link.getAttribute('href')
      if (!list_page) return
      if (DOCUMENT.test(new URL(list_page).pathname)) runtime.openPage(list_page)
      else void view.open('pages/help_page_main', { extras: { title: link.textContent, list_page } })
    }

    const article = ({ title, comefrom, create_time, content, attach_name, attach_url }: app.Bulletin) => [
      <article class="card">
        <h2 class="bulletin-title">{title}</h2>
        <p class="bulletin-source">
          <span>{comefrom}</span> <time>{create_time}</time>
        </p>
        {/* biome-ignore lint/a11y: what is tapped are the links within it, by key as well */}
        <div class="bulletin-body" innerHTML={bodyOf(content)} onClick={follow} />
      </article>,
      attach_url && (
        <CellGroup inset title="附件">
          <Cell icon="description-o" title={attach_name || '附件'} isLink onClick={() => openDocument(attach_url)} />
        </CellGroup>
      ),
    ]

    return () => <RecordPage title={title} from={stored} v-slots={{ default: article }} />
  },
  { props: ['title', 'bulletin_id'] },
)
