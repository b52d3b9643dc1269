import type { FunctionalComponent } from 'vue'
import type { Position } from '#blocks/phone'
import { PhotoBlocks, type PhotoSet, photoStrip } from '#blocks/photos'

export const newVaccinePhotos = (): PhotoSet => photoStrip('疫苗拍照', { required: true })

interface VaccinePhotosProps {
  set: PhotoSet
  point: Position['point']
  discard?: (path: string) => unknown
}

export const VaccinePhotos: FunctionalComponent<VaccinePhotosProps> = props => (
  <PhotoBlocks {...props}>{() => <p class="photo-note">(拍照厂家和生产日期)</p>}</PhotoBlocks>
)
