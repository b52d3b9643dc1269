/** What the oldest browsers lack for which the client is made: Chrome 109 or Safari 16.4. */
export const LATER = `
  Array.fromAsync  Array.prototype.toReversed  Array.prototype.toSorted  Array.prototype.toSpliced  Array.prototype.with
  ArrayBuffer.prototype.resize  ArrayBuffer.prototype.transfer  Error.captureStackTrace  Error.isError
  Iterator.prototype.drop  Iterator.prototype.every  Iterator.prototype.filter  Iterator.prototype.find
  Iterator.prototype.flatMap  Iterator.prototype.forEach  Iterator.prototype.map  Iterator.prototype.reduce
  Iterator.prototype.some  Iterator.prototype.take  Iterator.prototype.toArray  Iterator  Intl.DurationFormat  Map.groupBy  Map.prototype.getOrInsert  Object.groupBy  Promise.try  Promise.withResolvers
  RegExp.escape  Set.prototype.difference  Set.prototype.intersection  Set.prototype.isSubsetOf  Set.prototype.union
  String.prototype.isWellFormed  String.prototype.toWellFormed  Temporal  Uint8Array.fromBase64  Uint8Array.fromHex
  Uint8Array.prototype.toBase64  Uint8Array.prototype.toHex

  AbortSignal.any  BarcodeDetector  Blob.prototype.bytes  CSS.highlights  CloseWatcher
  Document.prototype.caretPositionFromPoint  Document.prototype.startViewTransition  Element.prototype.checkVisibility
  Element.prototype.getHTML  Element.prototype.moveBefore  Element.prototype.setHTML  Element.prototype.setHTMLUnsafe
  FileSystemFileHandle.prototype.createWritable  HTMLElement.prototype.showPopover  Navigator.prototype.setAppBadge
  Navigator.prototype.vibrate  ReadableStream.prototype.values  Response.json  Response.prototype.bytes
  ScreenOrientation.prototype.lock  StorageManager.prototype.estimate  URL.canParse  URL.parse
  URLSearchParams.prototype.size  cookieStore  navigation  requestIdleCallback  scheduler  trustedTypes`

/** Takes it away. Runs in the page, before the client. */
export function becomeOlder(later: string): void {
  for (const path of later.trim().split(/\s+/)) {
    const names = path.split('.')
    const last = names.pop() as string
    const owner = names.reduce<unknown>((found, name) => (found as Record<string, unknown>)?.[name], globalThis)
    if (owner) delete (owner as Record<string, unknown>)[last]
  }
}
