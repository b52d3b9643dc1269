/** What Chrome 109 or Safari 16.4 lacks, the oldest browsers for which the client is made. */
export const LATER = `
  AbortSignal: any
  Array: fromAsync
  Array.prototype: toReversed toSorted toSpliced with
  ArrayBuffer.prototype: resize transfer
  Blob.prototype: bytes
  Document.prototype: caretPositionFromPoint startViewTransition
  Element.prototype: getHTML moveBefore setHTML setHTMLUnsafe
  Error: isError
  HTMLElement.prototype: showPopover
  Intl: DurationFormat
  Iterator.prototype: drop every filter find flatMap forEach includes join map reduce some take toArray
  Map: groupBy
  Map.prototype: getOrInsert getOrInsertComputed
  Navigator.prototype: setAppBadge vibrate
  Object: groupBy
  Promise: try withResolvers
  ReadableStream.prototype: values
  RegExp: escape
  Response: json
  Response.prototype: bytes
  ScreenOrientation.prototype: lock
  Set.prototype: difference intersection isDisjointFrom isSubsetOf isSupersetOf symmetricDifference union
  StorageManager.prototype: estimate
  String.prototype: isWellFormed toWellFormed
  URL: canParse parse
  URLSearchParams.prototype: size
  Uint8Array: fromBase64 fromHex
  Uint8Array.prototype: toBase64 toHex
  globalThis: BarcodeDetector CloseWatcher Iterator Temporal cookieStore navigation requestIdleCallback scheduler trustedTypes`

/** What iPhones of that age lack besides. */
export const LATER_ON_IPHONES = `
  Element.prototype: checkVisibility
  FileSystemFileHandle.prototype: createWritable`

/** Takes it away. Runs in the page, before the client. */
export function becomeOlder(later: string): void {
  for (const line of later.trim().split('\n')) {
    const [owner = '', names = ''] = line.trim().split(': ')
    const found = owner.split('.').reduce<object>((part, name) => Reflect.get(part, name) ?? {}, globalThis)
    for (const name of names.split(' ')) Reflect.deleteProperty(found, name)
  }
}
