/** What a picture becomes for a record. */
const WIDTH = 800
const QUALITY = 0.5

// Runs beside the client, so that one can go on typing while a large picture is made small.
addEventListener('message', async ({ data }: MessageEvent<Blob>) => postMessage(await encode(data).catch(String)))

async function encode(source: Blob): Promise<Blob> {
  const resized = (size: ImageBitmapOptions) => createImageBitmap(source, { ...size, resizeQuality: 'medium' })
  let picture = await resized({ resizeWidth: WIDTH })
  // Older phones measure a picture as the camera's chip lies, and turn it upright afterwards.
  if (picture.width !== WIDTH) picture = await resized({ resizeHeight: WIDTH })
  const canvas = new OffscreenCanvas(picture.width, picture.height)
  const surface = canvas.getContext('2d')
  // Otherwise a phone without memory would make an empty picture.
  if (!surface) throw new Error('no canvas')
  // The format knows no transparent ground, and would make it black.
  surface.fillStyle = '#fff'
  surface.fillRect(0, 0, picture.width, picture.height)
  surface.drawImage(picture, 0, 0)
  return canvas.convertToBlob({ type: 'image/jpeg', quality: QUALITY })
}
