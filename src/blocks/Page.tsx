import { Icon, NoticeBar } from 'vant'
import { defineComponent } from 'vue'
import { back, network } from '../platform'
import './page.css'

/**
 * What nearly every screen is: a title bar with back, something that scrolls, and below it what must always be at hand.
 * A screen that a container hosts leaves the title away, because the container has one.
 */
export const Page = defineComponent(
  (props: { title?: string; back?: boolean }, { slots }) =>
    () => [
      props.title !== undefined && (
        <header class="page-bar">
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
        </header>
      ),
      props.title !== undefined && !network.connected && (
        <NoticeBar leftIcon="warning-o" text="网络无连接！" scrollable={false} />
      ),
      slots.top?.(),
      <main class="page-content">{slots.default?.()}</main>,
      slots.footer && <footer class="page-footer">{slots.footer()}</footer>,
    ],
  { props: ['title', 'back'] },
)
