import type { FunctionalComponent, VNodeChild } from 'vue'
import { Radios, twoAnswers } from '#blocks/answers'
import { type PhotoBlock, PhotoStrip, storedIn } from '#blocks/photos'
import type { BlockPhoto } from '#requests'
import { RecordRows } from './RecordRows'

interface AnsweredPhotosProps {
  blocks: PhotoBlock[]
  photos: BlockPhoto[]
  title?: string
  /** What else a block shows. */
  beside?: (block: PhotoBlock) => VNodeChild
}

/** Blocks of pictures as a record keeps them, each with the answer to its question. */
export const AnsweredPhotos: FunctionalComponent<AnsweredPhotosProps> = ({ blocks, photos, title, beside }) => (
  <RecordRows
    title={title}
    record={photos}
    rows={blocks.map(block => ({
      label: block.photo_name,
      value: () => [
        block.choose_item && <Answer of={block.choose_item} is={block.choose_val} />,
        beside?.(block),
        <KeptPhotos photos={storedIn({ stored: photos }, block)} />,
      ],
    }))}
  />
)

const KeptPhotos: FunctionalComponent<{ photos: BlockPhoto[] }> = ({ photos }) =>
  photos.length ? <PhotoStrip stored={photos} /> : <span class="record-none">无照片</span>

/** Which of two answers a record has. */
export const Answer: FunctionalComponent<{ of: string; is?: unknown }> = ({ of, is }) => (
  <Radios disabled entries={twoAnswers(of)} modelValue={String(is ?? '')} />
)
