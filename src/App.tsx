import { defineComponent, onUnmounted } from 'vue'
import { closeAllViews, DialogHost, ENTRY, openView, storage, toast, ViewStack, WaitingIndicator } from '#platform'
import './screens'

/** The whole client: its views, and over them the dialogs and the waiting indicator. */
export const App = defineComponent(() => {
  storage.whenFull(() => toast('手机存储空间不足，请清理后重试，填写的内容暂未保存！'))
  void openView('index', { id: ENTRY })
  onUnmounted(closeAllViews)
  return () => (
    <>
      <ViewStack />
      <WaitingIndicator />
      <DialogHost />
    </>
  )
})

export { ENTRY }
