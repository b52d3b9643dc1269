import { defineComponent, type FunctionalComponent } from 'vue'
import { type Extras, HostedView, isWebAddress, useView } from '#platform'
import { PageBar } from './Page'
import './container.css'

/** A title bar over another screen, which closes with it. What stands in the container lies over that screen. */
export const Container: FunctionalComponent<{
  title: string
  /** Of a screen, or of a page of the web. */
  address: string
  id?: string
  extras?: Extras
}> = ({ title, address, id, extras }, { slots }) => [
  <PageBar title={title} v-slots={{ right: slots.right }} />,
  slots.top?.(),
  <div class="container">
    {isWebAddress(address) ? (
      // Without an origin of its own a foreign page reaches nothing of the client.
      <iframe
        title={title}
        src={address}
        sandbox="allow-scripts allow-forms allow-popups"
        referrerpolicy="no-referrer"
      />
    ) : (
      <HostedView address={address} id={id} extras={extras} />
    )}
    {slots.default?.()}
  </div>,
]
Container.props = ['title', 'address', 'id', 'extras']

/** A screen that slides over the hosted one, to filter or to sort it. It goes with the back key or a tap beside it. */
export const Panel = defineComponent({
  props: { address: { type: String, required: true } },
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
