import { Button, Field } from 'vant'
import { ref } from 'vue'
import { Page, TextButton } from '#blocks/page'
import { codes, defineScreen, type NoExtras, otherFormat, pictures, toast, wait } from '#platform'
import { useAsk } from '#requests'
import { answers, readings } from './answers'
import { LiveReader } from './LiveReader'
import './scanner.css'

/** The longer side of a picture, in pixels. */
const QUICKLY_READ = 1600

/** Reads a code with the camera, from a picture, or as it is typed where nothing else helps. */
export default defineScreen<NoExtras, { scanSwitch(): void }>(view => {
  const answer = answers[view.address as keyof typeof answers]
  const reading = readings[view.address]
  const ask = useAsk()
  const detail = view.address === 'pages/barcode_scan' ? 'pages/sy/cp_detail_info' : 'pages/cp_detail_info'
  const looking = ref(true)
  const typed = ref('')

  view.functions({
    scanSwitch() {
      looking.value = true
    },
  })

  async function finish(read: string): Promise<void> {
    looking.value = false
    const code = reading ? await reading(read, ask) : read
    if (!code || !view.alive) return
    if (answer) {
      answer(view.opener, code)
      view.close()
    } else void view.open(detail, { extras: { start: 'scan', result: code } })
  }

  async function readPicture(): Promise<void> {
    const [picture] = await pictures.pick()
    if (!picture || !view.alive) return
    const stopWaiting = wait('正在识别照片…', { onBack: () => false })
    try {
      const code = await codeIn(picture)
      // Whoever has left meanwhile has found the code in another way.
      if (!view.alive) return
      if (code) void finish(code)
      else toast('照片中没有识别到二维码或条形码')
    } catch (reason) {
      console.warn('picture not read', String(reason))
      if (view.alive) toast(otherFormat(picture) ?? '照片识别失败，请重试或输入编码')
    } finally {
      stopWaiting()
    }
  }

  /** A slow phone needs many seconds to look through a large picture, and a small copy is mostly enough. */
  async function codeIn(picture: Blob): Promise<string | undefined> {
    const whole = await createImageBitmap(picture)
    const scale = QUICKLY_READ / Math.max(whole.width, whole.height)
    if (scale < 1) {
      const [resizeWidth, resizeHeight] = [whole.width, whole.height].map(side => Math.ceil(side * scale))
      const code = await codes.read(
        await createImageBitmap(whole, { resizeWidth, resizeHeight, resizeQuality: 'medium' }),
      )
      if (code || !view.alive) return code
    }
    return codes.read(whole)
  }

  function submit(event: Event): void {
    event.preventDefault()
    const code = typed.value.trim()
    if (code) finish(code)
    else toast('请输入编码')
  }

  const otherWays = () => (
    <form class="scanner-typed" onSubmit={submit}>
      <Field autocomplete="off" v-model={typed.value} placeholder="请输入编码" clearable enterkeyhint="done" />
      <Button type="primary" nativeType="submit">
        确定
      </Button>
    </form>
  )
  const fromPicture = () => <TextButton onClick={readPicture}>相册</TextButton>

  return () => (
    <Page title="扫一扫" v-slots={{ right: fromPicture, footer: otherWays }}>
      <div class="scanner">
        {looking.value ? (
          <LiveReader onRead={finish} />
        ) : (
          <Button onClick={() => (looking.value = true)}>继续扫描</Button>
        )}
      </div>
    </Page>
  )
})
