import { Button } from 'vant'
import { now } from '#blocks/dates'
import { Page } from '#blocks/page'
import { callIn, confirm, defineScreen, toast } from '#platform'
import { useDrawing } from './useDrawing'
import './signature.css'

/** Where a finger signs. The view that opened it gets the picture, with the area for which it is. */
export default defineScreen<{ area_elem?: string; title?: string }>(view => {
  const { area_elem, title = '' } = view.extras
  const { surface, lines, viewBox, begin, draw, end, clear, picture } = useDrawing()

  function finish(): void {
    const imgdata = picture()
    if (imgdata) {
      callIn(view.opener, 'set_qm', area_elem, JSON.stringify({ imgdata, sign_time: now() }))
      view.close()
    } else toast('请先签名！')
  }

  // A stroke that begins at the edge of the screen is a step back to many phones.
  view.onBack(async () => {
    if (!lines.value.length || (await confirm('签名尚未完成，确定离开吗？'))) view.close()
  })

  const buttons = () => [
    <Button onClick={clear}>清除</Button>,
    <Button type="primary" onClick={finish}>
      完成
    </Button>,
  ]

  return () => (
    <Page title="签名" v-slots={{ footer: buttons }}>
      <div class="signature-pad">
        {!lines.value.length && <p>{title.replace(/^\*/, '')}</p>}
        <svg
          ref={surface}
          role="img"
          aria-label="签名区"
          viewBox={viewBox.value}
          preserveAspectRatio="xMinYMin"
          onPointerdown={begin}
          onPointermove={draw}
          onPointerup={end}
          onPointercancel={end}
        >
          {lines.value.map(line => (
            <path d={line} />
          ))}
        </svg>
      </div>
    </Page>
  )
})
