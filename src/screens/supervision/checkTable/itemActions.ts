import type { Position } from '#blocks/phone'
import { capture, forget, type Photo } from '#blocks/photos'
import { alert, confirm, network, toast, useView } from '#platform'
import { app, type BlockPhoto, type Envelope, failedAs, type Policy, unlessDone, useAsk } from '#requests'
import type { Entry } from './checkTable'
import { scanTraceCode } from './traceCode'

const deleting: Policy<Envelope<string>> = {
  wait: '正在删除…',
  offline: () => alert('网络无连接，无法操作！'),
  isRefusal: unlessDone,
  refused: ({ result, msg }) => alert(result || msg || '删除失败，稍后重新！'),
  failed: failedAs('请求失败，稍后重试！', alert),
}

/** Scans and photos of the items of a daily inspection. */
export function useItemActions(position: Position) {
  const view = useView()
  const ask = useAsk()
  return {
    scan: (entry: Entry) => scanTraceCode(view, ask, entry),

    photograph(entry: Entry) {
      const block = String(entry.item.check_item_id)
      const folder = `jiancha/${encodeURIComponent(block)}_`
      return capture('pic', { block, folder, point: position.point }, photo => {
        entry.photos = [...entry.photos, photo]
      })
    },

    removePhoto(entry: Entry, photo: Photo) {
      entry.photos = entry.photos.filter(other => other !== photo)
      return forget([photo])
    },

    async removeStored(entry: Entry, photo: BlockPhoto) {
      if (!network.connected) return deleting.offline?.()
      if (!(await confirm('您确定删除已上传的图片吗？图片将立即删除，不提交修改也无法恢复。'))) return
      if (!(await ask(app.GetDelItemimg, [photo.file_guid], deleting))) return
      entry.stored = entry.stored.filter(other => other !== photo)
      toast('删除成功！')
    },
  }
}
