import { alert, type View } from '#platform'
import {
  alertFailed,
  alertOffline,
  alertReason,
  alertRefusal,
  LOGGED_OUT_SHORT,
  never,
  type Policy,
  silently,
  toastFailed,
  unlessDone,
  whenStatus,
} from './ask'
import type { Envelope } from './envelope'
import { FAILED } from './operation'

// What most screens say around a request. One that differs in a word spreads the nearest: `{ ...lookup, failed: alertFailed }`.

/** The entries of a field: option lists, pens, kinds of animal. */
export const lookup: Policy = { offline: () => alert('网络无连接，无法查看！') }

/** The tree of an area picker. */
export const areaLookup: Policy = {
  offline: () => alert('网络无连接，无法获取省区选项！'),
  failed: () => alert('省区选项请求失败！'),
  relogin: LOGGED_OUT_SHORT,
}

/** What the user waits for: why it didn't come stays on the screen until it has been read. */
export const awaited: Policy = { offline: alertOffline, failed: alertFailed }

/** What a screen can do without, such as counters and hints: nothing has to be tapped away. */
export const aside: Policy = { failed: toastFailed }

/** A read that says nothing when it fails: what was there stays. Only a lost login is told. */
export const quietly: Policy = { offline: silently, failed: silently, refused: silently }

/** The same where not even that is told, and null is an answer. */
export const unnoticed: Policy = { ...quietly, lost: never }

/** A short write behind a button: delete, withdraw, agree. */
export const writing: Policy = { wait: '', offline: alertOffline, isRefusal: unlessDone }

/** A form on its way to the server. */
export const uploading: Policy = { ...writing, wait: '正在处理表单数据…' }

/** How the screens of slaughterhouses and checkpoints tell what went wrong. */
export const alertOnSite = (text: string): Promise<void> => alert(text || FAILED, { button: '知道了' })

/** A read for a slaughterhouse or a checkpoint. */
export const readingOnSite: Policy = { relogin: LOGGED_OUT_SHORT }

/** A write from a slaughterhouse or a checkpoint: every status but 1 is a no. */
export const writingOnSite: Policy = {
  wait: '请求中…',
  offline: () => alertOnSite('网络无连接，无法操作！'),
  lost: whenStatus(-9),
  relogin: LOGGED_OUT_SHORT,
  isRefusal: unlessDone,
  refused: reply => alertOnSite((reply as Envelope).msg ?? ''),
  failed: alertOnSite,
}

/** One of their forms, with its pictures. */
export const uploadingOnSite: Policy = { ...writingOnSite, wait: '上传可能较慢，请耐心等待…' }

/** For what a view is useless without: it closes once the user has read why nothing came. */
export function loadOrClose<Reply>(view: Pick<View, 'close'>, policy: Policy<Reply> = lookup): Policy<Reply> {
  const { offline = alertOffline, failed = alertReason, refused = alertRefusal } = policy
  const thenClose =
    <Args extends unknown[]>(tell: (...args: Args) => unknown) =>
    async (...args: Args): Promise<void> => {
      await tell(...args)
      view.close()
    }
  return { ...policy, offline: thenClose(offline), failed: thenClose(failed), refused: thenClose(refused) }
}

/** How a page asks for the one filing, checkpoint or work log that it is about. */
export const entryOrClose = (view: Pick<View, 'close'>): Policy =>
  loadOrClose(view, { ...readingOnSite, offline: () => alert('网络无连接') })
