export { ImagePreview } from 'vant'
