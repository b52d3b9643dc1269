/*
 * Measures by how many MB the used heap grows while one small view is opened and closed again and
 * again.
 */
import { measure, opening } from '../measure'

declare const gc: () => void

const heap = (): number => {
  gc()
  return (performance as unknown as { memory: { usedJSHeapSize: number } }).memory.usedJSHeapSize
}

export default measure({
  name: 'heap after 200 views (MB more)',
  limit: 5,
  async take() {
    // What is loaded or cached once is there after these, and so doesn't count as growth.
    await opening('pages/user-Resetpwd', 20)
    const before = heap()
    await opening('pages/user-Resetpwd', 200)
    return (heap() - before) / 1e6
  },
})
