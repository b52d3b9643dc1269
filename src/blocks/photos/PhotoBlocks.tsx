import { Tag } from 'vant'
import { defineComponent, type PropType } from 'vue'
import { choose, files } from '../../platform'
import type { BlockPhoto } from '../../requests/photos'
import { Radios, twoAnswers } from '../form/Radios'
import { capture, type Photo } from './capture'
import { PhotoStrip } from './PhotoStrip'
import { isRequired, type PhotoBlock, type PhotoSet, photosIn, storedIn } from './photoSet'
import './photos.css'

/** Blocks of pictures with their titles and questions. Changes the set that it is given. */
export const PhotoBlocks = defineComponent({
  props: {
    set: { type: Object as PropType<PhotoSet>, required: true },
    folder: String,
    /** Where pictures are taken. Without it none can be added. */
    point: Function as PropType<() => string>,
  },
  setup(props) {
    const add = (block: PhotoBlock, point: () => string): Promise<void> =>
      capture({ block: String(block.flag_id), folder: props.folder, point, cameraOnly: isCameraOnly(block) }, photo =>
        props.set.taken.push(photo),
      )

    function remove(photo: Photo): void {
      props.set.taken.splice(props.set.taken.indexOf(photo), 1)
      void files.remove(photo.path)
    }

    async function removeStored({ file_guid }: BlockPhoto): Promise<void> {
      if ((await choose('您确定删除已上传的图片吗？')) !== 1) return
      props.set.removed.push(file_guid)
      props.set.stored = props.set.stored.filter(photo => photo.file_guid !== file_guid)
    }

    return () =>
      props.set.blocks.map(block => (
        <section key={block.flag_id} class="card photo-block" aria-label={block.photo_name}>
          <h2 class={{ 'photo-block-required': isRequired(props.set, block) }}>
            {block.photo_name}
            <Tag plain>拍照</Tag>
            {!isCameraOnly(block) && <Tag plain>相册</Tag>}
          </h2>
          {block.choose_item && (
            <Radios entries={twoAnswers(block.choose_item)} v-model={props.set.answers[String(block.flag_id)]} />
          )}
          <PhotoStrip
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

const isCameraOnly = ({ present_only }: PhotoBlock): boolean => String(present_only) === '1'
