import { defineComponent, type FunctionalComponent, type PropType } from 'vue'
import { type Address, HostedView, isAddress, isWebAddress, type Link, useView, type WebAddress } from '#platform'
import { PageBar } from './Page'
import './container.css'

export interface Contained extends Pick<Link, 'id' | 'extras'> {
  title: string
  address: Address | WebAddress
}

/** What a container shows for an address from outside: that page of the web, that screen, or else the plain view. */
export const pageAt = (text: string): Contained['address'] => (isWebAddress(text) || isAddress(text) ? text : 'missing')

/**
 * Whoever refers to a page of the web chooses its title, so it also says whose it is, and what not to tell it: it may lead
 * on to another one. Without an origin of its own it reaches nothing of the client.
 */
const WebPage: FunctionalComponent<{ title: string; address: WebAddress }> = ({ title, address }) => [
  <p class="container-host">外部网页：{new URL(address).host}，请勿输入账号密码</p>,
  <iframe title={title} src={address} sandbox="allow-scripts allow-forms allow-popups" referrerpolicy="no-referrer" />,
]

/** A title bar over another screen, which closes with it. What stands in the container lies over that screen. */
export const Container: FunctionalComponent<Contained> = ({ title, address, id, extras }, { slots }) => [
  <PageBar title={title} v-slots={{ right: slots.right }} />,
  slots.top?.(),
  <div class="container">
    {isWebAddress(address) ? (
      <WebPage title={title} address={address} />
    ) : (
      <HostedView address={address} id={id} extras={extras} />
    )}
    {slots.default?.()}
  </div>,
]

/** A screen that slides over the hosted one, to filter or to sort it. It goes with the back key or a tap beside it. */
export const Panel = defineComponent({
  props: { address: { type: String as PropType<Address>, required: true } },
  emits: { hide: () => true },
  setup(props, { emit }) {
    const hide = (): void => emit('hide')
    useView().onBack(hide)
    return () => (
      <div class="panel">
        <div class="panel-page">
          <HostedView address={props.address} />
        </div>
        <button type="button" class="panel-beside" aria-label="关闭" onClick={hide} />
      </div>
    )
  },
})
