import reader from 'zxing-wasm/reader/zxing_reader.wasm?url'

/** Reads bar codes and QR codes from a picture or a running camera. */
export const codes = {
  async read(source: ImageBitmapSource): Promise<string | undefined> {
    const { BarcodeDetector, prepareZXingModule } = await import('barcode-detector/ponyfill')
    prepareZXingModule({
      overrides: { locateFile: (path: string, prefix: string) => (path.endsWith('.wasm') ? reader : prefix + path) },
    })
    const [found] = await new BarcodeDetector().detect(source)
    return found?.rawValue
  },
}
