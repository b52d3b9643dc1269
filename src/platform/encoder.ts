/** What a picture becomes for a record. */
export interface Encoding {
  source: Blob
  width: number
  quality: number
}

// Runs beside the client, so that one can go on typing while a large picture is made small.
addEventListener('message', async ({ data }: MessageEvent<Encoding>) => {
  const { source, width, quality } = data
  const resized = (size: ImageBitmapOptions) => createImageBitmap(source, { ...size, resizeQuality: 'medium' })
  let picture = await resized({ resizeWidth: width }).catch(String)
  if (typeof picture === 'string') return postMessage(picture)
  // Older phones measure a picture as the camera's chip lies, and turn it upright afterwards.
  if (picture.width !== width) picture = await resized({ resizeHeight: width })
  const canvas = new OffscreenCanvas(picture.width, picture.height)
  canvas.getContext('2d')?.drawImage(picture, 0, 0)
  postMessage(await canvas.convertToBlob({ type: 'image/jpeg', quality }))
})
