import { Icon } from 'vant'
import { ref, type VNodeChild } from 'vue'
import { type Address, defineScreen, isWebAddress, type NoExtras, runtime, type Screen, type View } from '#platform'
import { type Contained, Container, Panel } from './Container'
import { TextButton } from './TextButton'

/** What a hosted screen may tell its container. */
export interface ContainerFunctions {
  /** Offers the filter, and says whether it leaves something out. */
  showBtn(narrows?: boolean): void
  hideBtn(): void
  /** Filters that leave the loading to their opener say with 1 that the user wants to search. */
  hideQuery(search?: 0 | 1): unknown
  hideFilter(): void
  setAreaText(text: string): void
  setTitle(text: string): void
}

declare module '#platform' {
  interface Answers extends ContainerFunctions {}
}

interface Hosted extends Contained {
  /** A screen that filters the hosted one, which says itself when there is something to filter. */
  filter?: Address
  /** A screen that chooses the area for the hosted one. */
  areas?: Address
  buttons?: () => VNodeChild
}

/**
 * A container, said in one value: which screen it hosts, and which others slide over it. A title that changes stands in
 * a reactive one.
 */
export const hosting = <Given extends object = NoExtras>(
  describe: (given: Given, view: View) => Hosted,
): Screen<Given, ContainerFunctions> =>
  defineScreen<Given, ContainerFunctions>(view => {
    const hosted = describe(view.extras, view)
    const offered = ref<'筛选' | '已筛选'>()
    const area = ref('全部地区')
    const retitled = ref<string>()
    const over = ref<'filter' | 'areas'>()
    const hide = (): void => {
      over.value = undefined
    }
    const toggle = (panel: 'filter' | 'areas') => () => {
      over.value = over.value === panel ? undefined : panel
    }

    view.functions({
      showBtn(narrows) {
        offered.value = narrows ? '已筛选' : '筛选'
      },
      hideBtn() {
        offered.value = undefined
      },
      hideQuery: hide,
      hideFilter: hide,
      setAreaText(text) {
        area.value = text
      },
      setTitle(text) {
        retitled.value = text
      },
    })

    /** Some pages of the web show nowhere but in the browser itself. */
    const inBrowser = () =>
      isWebAddress(hosted.address) && (
        <TextButton onClick={() => runtime.openPage(hosted.address)}>浏览器打开</TextButton>
      )
    const right = () => [
      inBrowser(),
      hosted.buttons?.(),
      offered.value && hosted.filter && <TextButton onClick={toggle('filter')}>{offered.value}</TextButton>,
    ]
    const top = () =>
      hosted.areas && (
        <button type="button" class="container-area" onClick={toggle('areas')}>
          {area.value}
          <Icon name={over.value === 'areas' ? 'arrow-up' : 'arrow-down'} />
        </button>
      )
    const panel = () => {
      const address = over.value && hosted[over.value]
      return address && <Panel key={address} address={address} onHide={hide} />
    }

    return () => {
      const { title, address, id, extras } = hosted
      return (
        <Container
          title={retitled.value ?? title}
          address={address}
          id={id}
          extras={extras}
          v-slots={{ right, top, default: panel }}
        />
      )
    }
  })
