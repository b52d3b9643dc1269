import { Button, Search } from 'vant'
import { ref } from 'vue'
import { callIn, defineScreen, storage, wait } from '#platform'
import './vetDrugs.css'

/** Lies over a list of farms, which hides it again and finds the keywords in the storage. */
export default defineScreen(view => {
  const keywords = ref('')
  const leave = (): void => void callIn(view.opener, 'hideQuery', 0)
  view.onBack(() => (view.opener ? leave() : false))

  async function search(): Promise<void> {
    storage.set('$tarvi_farmFilterKeywords', keywords.value)
    const stopWaiting = wait('加载中…')
    try {
      await callIn(view.opener, 'hideQuery', 1)
    } finally {
      stopWaiting()
    }
  }

  return () => (
    <div class="farm-filter">
      <div>
        <Search v-model={keywords.value} placeholder="请输入关键字" onSearch={search} />
        <Button type="primary" onClick={search}>
          搜索
        </Button>
      </div>
      <button type="button" aria-label="关闭" onClick={leave} />
    </div>
  )
})
