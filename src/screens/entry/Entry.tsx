import { Loading } from 'vant'
import { defineAsyncComponent, reactive, ref } from 'vue'
import { alert, confirm, defineScreen, type NoExtras, runtime } from '#platform'
import { lastRegion } from '#requests'
import { clearOut } from './clearOut'
import { keepErrlog } from './errlog'
import { Login } from './Login'
import type { MainFunctions } from './Main'
import { usePush } from './push'
import { presetRegion } from './region'
import { start } from './start'
import { useSwitches } from './switches'
import type { LoginFunctions } from './useLogin'

const Starting = () => (
  <Loading class="starting" vertical>
    加载中...
  </Loading>
)

const Main = defineAsyncComponent({
  loader: async () => (await import('./Main')).Main,
  loadingComponent: Starting,
  onError: () => void alert('页面加载失败，请检查网络后重试！').then(runtime.restart),
})

/** The first view and the last: it starts the client, lets the user in and holds the main screen. */
export default defineScreen<NoExtras, MainFunctions & LoginFunctions>(view => {
  const shows = ref<'start' | 'login' | 'main'>('start')
  presetRegion()
  const region = reactive(lastRegion())

  keepErrlog()
  useSwitches()
  view.onBack(async () => {
    if (await confirm('确定退出应用吗?', { yes: '确定', no: '取消' })) await runtime.quit()
  })
  void clearOut()
  const started = start(region.area_id).then(resumed => {
    shows.value = resumed ? 'main' : 'login'
  })
  usePush(view, started)

  return () => {
    if (shows.value === 'start') return <Starting />
    if (shows.value === 'main') return <Main />
    return <Login region={region} onDone={() => (shows.value = 'main')} />
  }
})
