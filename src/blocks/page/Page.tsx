import { Icon, NoticeBar } from 'vant'
import { defineComponent } from 'vue'
import { back, network } from '#platform'
import './page.css'

/** The title with its buttons, and a notice while there is no network. A double tap goes back to the top of the page. */
export const PageBar = defineComponent(
  (props: { title: string; back?: boolean }, { slots }) =>
    () => [
      // biome-ignore lint/a11y/noStaticElementInteractions: a shortcut, the page also scrolls without it
      <header class="page-bar" onDblclick={scrollToTop}>
        <div class="page-bar-side">
          {props.back !== false && (
            <button type="button" class="page-back" aria-label="返回" onClick={back}>
              <Icon name="arrow-left" size={22} />
            </button>
          )}
          {slots.left?.()}
        </div>
        <h1>{props.title}</h1>
        <div class="page-bar-side page-bar-right">{slots.right?.()}</div>
      </header>,
      !network.connected && <NoticeBar leftIcon="warning-o" text="网络无连接！" scrollable={false} />,
    ],
  { props: ['title', 'back'] },
)

function scrollToTop({ currentTarget }: MouseEvent): void {
  const pages = (currentTarget as HTMLElement).parentElement?.querySelectorAll('.page-content, .paged-rows') ?? []
  for (const page of pages) page.scrollTo({ top: 0, behavior: 'smooth' })
}

/**
 * What nearly every screen is: a title bar with back, something that scrolls, and below it what must always be at hand.
 * A screen that a container hosts leaves the title away, because the container has one.
 */
export const Page = defineComponent(
  (props: { title?: string; back?: boolean }, { slots }) =>
    () => [
      props.title !== undefined && (
        <PageBar title={props.title} back={props.back} v-slots={{ left: slots.left, right: slots.right }} />
      ),
      slots.top?.(),
      // A keyboard scrolls only what can have the focus, and some pages are only read.
      <main class="page-content" tabindex={0}>
        {slots.default?.()}
      </main>,
      slots.footer && <footer class="page-footer">{slots.footer()}</footer>,
    ],
  { props: ['title', 'back'] },
)
