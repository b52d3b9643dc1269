import { Button, Icon, NoticeBar } from 'vant'
import { defineComponent, type FunctionalComponent } from 'vue'
import { back, network } from '#platform'
import { useOldness } from './useRenewal'
import './page.css'

interface Bar {
  title: string
  back?: boolean
}

/** The title with its buttons, and a notice while there is no network. A double tap goes back to the top of the page. */
export const PageBar: FunctionalComponent<Bar> = (props, { slots }) => [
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
]
PageBar.props = ['title', 'back']

function scrollToTop({ currentTarget }: MouseEvent): void {
  const pages = (currentTarget as HTMLElement).parentElement?.querySelectorAll('.page-content, .paged-rows') ?? []
  for (const page of pages) page.scrollTo({ top: 0, behavior: 'smooth' })
}

/**
 * What nearly every screen is: a title bar with back, something that scrolls, and below it what must always be at hand.
 * A screen that a container hosts leaves the title away, because the container has one. While it may say what isn't true any
 * more, it is pale.
 */
export const Page = defineComponent(
  (props: { title?: string; back?: boolean }, { slots }) => {
    const { isOld, isPale, hasFailed, isLoading, again } = useOldness()
    return () => [
      props.title !== undefined && (
        <PageBar title={props.title} back={props.back} v-slots={{ left: slots.left, right: slots.right }} />
      ),
      slots.top?.(),
      hasFailed() && (
        <div class="page-old" role="alert">
          内容未能更新，可能已经过时
          <Button size="small" type="primary" loading={isLoading()} loadingText="重新加载" onClick={again}>
            重新加载
          </Button>
        </div>
      ),
      // A keyboard scrolls only what can have the focus, and some pages are only read.
      <main class={['page-content', isOld() && 'page-outdated']} tabindex={0} aria-busy={isPale() || undefined}>
        {slots.default?.()}
      </main>,
      slots.footer && <footer class="page-footer">{slots.footer()}</footer>,
    ]
  },
  { props: ['title', 'back'] },
)
