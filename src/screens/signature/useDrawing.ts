import { computed, onMounted, onUnmounted, reactive, ref } from 'vue'

const PEN = 4
/** Whatever is smaller is a touch by mistake. */
const SMALLEST = 24
const WIDEST_PICTURE = 600

/** Lines that a finger draws. They stay when the phone turns; a surface that has become too small shows them smaller. */
export function useDrawing() {
  const surface = ref<SVGSVGElement>()
  const lines = ref<string[]>([])
  const room = reactive({ width: 0, height: 0 })
  const drawn = reactive({ width: 0, height: 0 })
  let finger: number | undefined

  const watcher = new ResizeObserver(([entry]) => {
    if (entry) Object.assign(room, { width: entry.contentRect.width, height: entry.contentRect.height })
  })
  onMounted(() => surface.value && watcher.observe(surface.value))
  onUnmounted(() => watcher.disconnect())

  /** A point of the screen on the surface, whatever its scale. A finger that slips over its edge draws along it. */
  function at({ clientX, clientY }: PointerEvent): string {
    const { left = 0, top = 0, right = 0, bottom = 0 } = surface.value?.getBoundingClientRect() ?? {}
    const point = new DOMPoint(Math.min(Math.max(clientX, left), right), Math.min(Math.max(clientY, top), bottom))
    const { x, y } = point.matrixTransform(surface.value?.getScreenCTM()?.inverse())
    drawn.width = Math.max(drawn.width, x)
    drawn.height = Math.max(drawn.height, y)
    return `${x.toFixed(1)} ${y.toFixed(1)}`
  }

  return {
    surface,
    lines,
    viewBox: computed(() => `0 0 ${Math.max(room.width, drawn.width)} ${Math.max(room.height, drawn.height)}`),

    begin(event: PointerEvent): void {
      if (finger !== undefined) return
      finger = event.pointerId
      surface.value?.setPointerCapture(finger)
      lines.value.push(`M${at(event)}`)
    },
    draw(event: PointerEvent): void {
      if (event.pointerId === finger) lines.value.push(`${lines.value.pop()}L${at(event)}`)
    },
    end(event: PointerEvent): void {
      if (event.pointerId !== finger) return
      finger = undefined
      // A touch without a stroke can't be seen, and the picture would still reach that far.
      if (!lines.value.at(-1)?.includes('L')) lines.value.pop()
    },
    clear(): void {
      lines.value = []
      Object.assign(drawn, { width: 0, height: 0 })
    },

    /** What was drawn, cut to its edges; nothing when nobody has drawn. */
    picture(): string | undefined {
      const edges = surface.value?.getBBox()
      if (!edges || Math.max(edges.width, edges.height) < SMALLEST) return undefined
      return paint(lines.value, edges)
    },
  }
}

function paint(lines: string[], { x, y, width, height }: DOMRect): string {
  const canvas = document.createElement('canvas')
  const margin = 2 * PEN
  const scale = Math.min(2, WIDEST_PICTURE / (width + 2 * margin))
  canvas.width = (width + 2 * margin) * scale
  canvas.height = (height + 2 * margin) * scale
  const pen = canvas.getContext('2d')
  if (!pen) return ''
  pen.fillStyle = '#fff'
  pen.fillRect(0, 0, canvas.width, canvas.height)
  pen.scale(scale, scale)
  pen.translate(margin - x, margin - y)
  Object.assign(pen, { lineWidth: PEN, lineCap: 'round', lineJoin: 'round' })
  for (const line of lines) pen.stroke(new Path2D(line))
  return canvas.toDataURL()
}
