import 'vant/es/vue-tsx-shim'

/** What may stand on any control beside its own properties. */
declare module 'vue' {
  interface ComponentCustomProps {
    onClickOverlay?: () => void
  }
}
