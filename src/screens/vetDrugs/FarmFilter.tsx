import { ref } from 'vue'
import { SearchLine } from '#blocks/list'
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
      <SearchLine v-model={keywords.value} placeholder="请输入关键字" button="搜索" onSearch={search} />
      <button type="button" aria-label="关闭" onClick={leave} />
    </div>
  )
})
