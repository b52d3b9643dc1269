/*
 * Draws one picture of 4000 by 3000 pixels, keeps it under nine paths one after another, and
 * reports the longest gap between frames meanwhile. Drawing and the first encoding are not
 * watched.
 */
import { pictures } from '#platform'
import { longestFrame, measure } from '../measure'

export default measure({
  name: 'longest frame while nine 12-megapixel pictures are re-encoded (ms)',
  limit: 50,
  async take() {
    const canvas = new OffscreenCanvas(4000, 3000)
    const context = canvas.getContext('2d')
    for (let stripe = 0; stripe < 300; stripe++) {
      if (context) context.fillStyle = `hsl(${stripe * 37} 60% 50%)`
      // Stripe 43 would start at a height of 3053, and so wraps round to 53.
      context?.fillRect(stripe * 13, (stripe * 71) % 3000, 900, 400)
    }
    const photo = await canvas.convertToBlob({ type: 'image/jpeg' })
    return longestFrame(async () => {
      for (let place = 0; place < 9; place++) await pictures.keep(photo, `_doc/bench/${place}.jpg`)
    })
  },
})
