import { ImagePreview } from 'vant'

export { ImagePreview }
