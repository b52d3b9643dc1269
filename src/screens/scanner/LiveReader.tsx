import { Icon } from 'vant'
import { defineComponent, onMounted, onUnmounted, ref, shallowRef } from 'vue'
import { type Camera, camera, codes, toast } from '#platform'

const BETWEEN_LOOKS = 200

/** The next look may do better. */
const silent = (): undefined => undefined

/** Looks through the camera until it sees a code. */
export const LiveReader = defineComponent({
  emits: { read: (_code: string) => true },
  setup(_, { emit }) {
    const screen = ref<HTMLVideoElement>()
    const running = shallowRef<Camera>()
    const state = ref('...载入中...')
    const lit = ref(false)
    let open = true

    onMounted(async () => {
      const found = screen.value && (await camera.show(screen.value))
      if (!open) return found?.stop()
      running.value = found
      state.value = found ? '' : '无法使用相机，请选择照片或输入编码'
      if (found) void look()
    })
    onUnmounted(() => {
      open = false
      running.value?.stop()
    })

    async function look(): Promise<void> {
      const code = screen.value?.videoWidth ? await codes.read(screen.value).catch(silent) : undefined
      if (!open) return
      if (code) emit('read', code)
      else setTimeout(look, BETWEEN_LOOKS)
    }

    async function switchLight(): Promise<void> {
      const wanted = !lit.value
      lit.value = !!(await running.value?.light?.(wanted))
      if (lit.value !== wanted) toast('手机未能切换闪光灯')
    }

    return () => (
      <>
        <video ref={screen} autoplay muted playsinline />
        {state.value ? <p role="status">{state.value}</p> : <div class="scanner-frame" />}
        {running.value?.light && (
          <button type="button" class="scanner-light" onClick={switchLight}>
            <Icon name="bulb-o" size={24} />
            {lit.value ? '关闭闪光灯' : '打开闪光灯'}
          </button>
        )}
      </>
    )
  },
})
