import { defineComponent, type PropType } from 'vue'
import { Radios, twoAnswers } from '#blocks/answers'
import { confirm, files } from '#platform'
import type { BlockPhoto } from '#requests'
import { askSource, type Capture, capture, type Photo, type Source } from './capture'
import { PhotoStrip } from './PhotoStrip'
import { isCameraOnly, isRequired, type PhotoBlock, type PhotoSet, photosIn, storedIn } from './photoSet'
import './photos.css'

type SourceChoice = Source | undefined | Promise<Source | undefined>

/** The camera, or what the user chooses where a block takes the gallery too. */
const sourceOf = (block: PhotoBlock): SourceChoice => (isCameraOnly(block) ? 'pic' : askSource())

/**
 * Blocks of pictures with their titles and questions. Changes the set that it is given. Its slots get a block: `title`
 * stands in place of the name, and the default one above the pictures.
 */
export const PhotoBlocks = defineComponent({
  props: {
    set: { type: Object as PropType<PhotoSet>, required: true },
    folder: String,
    manner: Object as PropType<Pick<Capture, 'atOnce' | 'waiting' | 'byMillisecond'>>,
    /** Where pictures are taken. Without it none can be added. */
    point: Function as PropType<Capture['point']>,
    /** Camera or gallery. Some forms ask in their own words, or go by a switch. */
    source: { type: Function as PropType<(block: PhotoBlock) => SourceChoice>, default: sourceOf },
    /** The question before any picture is removed; most forms ask only about stored ones. */
    mayRemove: Function as PropType<() => Promise<boolean>>,
    /** What becomes of a removed picture's file, where something else may still need it. */
    discard: { type: Function as PropType<(path: string) => unknown>, default: files.remove },
    /** Whether a block shows its pictures, where that depends on the answer to its question. */
    isOpen: Function as PropType<(block: PhotoBlock) => boolean>,
  },
  setup(props, { slots }) {
    async function add(block: PhotoBlock, point: Capture['point']): Promise<void> {
      const source = await props.source(block)
      const how = { ...props.manner, block: String(block.flag_id), folder: props.folder, point }
      if (source) await capture(source, how, photo => props.set.taken.push(photo))
    }

    async function remove(photo: Photo): Promise<void> {
      if (props.mayRemove && !(await props.mayRemove())) return
      props.set.taken = props.set.taken.filter(({ path }) => path !== photo.path)
      props.discard(photo.path)
    }

    async function removeStored({ file_guid }: BlockPhoto): Promise<void> {
      if (!(await (props.mayRemove?.() ?? confirm('您确定删除已上传的图片吗？')))) return
      props.set.removed.push(file_guid)
      props.set.stored = props.set.stored.filter(photo => photo.file_guid !== file_guid)
    }

    return () =>
      props.set.blocks.map(block => (
        <section key={block.flag_id} class="card photo-block" aria-label={block.photo_name}>
          <h2 class={{ 'photo-block-required': isRequired(props.set, block) }}>
            {slots.title?.(block) ?? block.photo_name}
            <span class="photo-sources">{isCameraOnly(block) ? '拍照' : '拍照、相册'}</span>
          </h2>
          {block.choose_item && (
            <Radios entries={twoAnswers(block.choose_item)} v-model={props.set.answers[String(block.flag_id)]} />
          )}
          {slots.default?.(block)}
          <PhotoStrip
            v-show={props.isOpen?.(block) ?? true}
            taken={photosIn(props.set, block)}
            stored={storedIn(props.set, block)}
            onAdd={props.point && (() => props.point && add(block, props.point))}
            onRemove={remove}
            onRemoveStored={removeStored}
          />
        </section>
      ))
  },
})
