import { type App as Application, createApp } from 'vue'
import { clientCopy, growTexts, mishap, oneTab, storage, useBackKey } from '#platform'
import { App } from './App'
import { Notice } from './Notice'
import './theme.css'

addEventListener('unhandledrejection', ({ reason }) => mishap(reason))

let shown: Application | undefined

function show(next: Application): void {
  shown?.unmount()
  shown = next
  next.mount('#app')
}

async function start(): Promise<void> {
  let lost = false
  let freeBackKey = (): void => {}
  const giveWay = (): void => {
    lost = true
    freeBackKey()
    show(
      createApp(Notice, {
        title: '已在其他窗口中打开',
        text: '同一时间只能在一个窗口中使用。在此继续后，另一个窗口将停止使用，登录和已保存的草稿都会保留。',
        action: '在此窗口继续',
        onAct: oneTab.takeOver,
      }),
    )
  }
  if (!(await oneTab.claim(giveWay))) return giveWay()
  try {
    await storage.load()
  } catch (reason) {
    console.warn('storage not read', String(reason))
    // Without its drafts the client would write over them.
    return show(
      createApp(Notice, {
        title: '无法读取手机上的数据',
        text: '手机存储空间可能已满，请清理后重新加载。登录和已保存的草稿仍在手机上。',
        action: '重新加载',
        onAct: () => location.reload(),
      }),
    )
  }
  if (lost) return
  freeBackKey = useBackKey()
  growTexts()
  show(createApp(App))
  clientCopy.keep()
}

if (!CSS.supports('height: 1lh')) console.warn('browser too old')
else if (isSecureContext) void start()
else {
  show(
    createApp(Notice, {
      title: '请使用 HTTPS 地址打开',
      text: '当前地址未加密，浏览器不允许保存照片、扫码、定位和离线使用。请改用以 https:// 开头的地址，或联系管理员。',
      action: '仍然继续',
      onAct: start,
    }),
  )
}
