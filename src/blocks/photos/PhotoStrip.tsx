import { Icon } from 'vant'
import { defineComponent, type PropType } from 'vue'
import { type BlockPhoto, serverFile } from '#requests'
import type { Photo } from './capture'
import { Enlargeable } from './Enlargeable'
import { PhotoImage } from './PhotoImage'
import './photos.css'

/** A row of pictures, the stored ones first, and at its end the place for the next one. */
export const PhotoStrip = defineComponent({
  props: {
    taken: { type: Array as PropType<Photo[]>, default: () => [] },
    stored: { type: Array as PropType<BlockPhoto[]>, default: () => [] },
    /** What stands on a picture, by the number of its block. */
    caption: Function as PropType<(block: string | number) => string>,
    /** Without it nothing can be added. */
    onAdd: Function as PropType<() => unknown>,
    onRemove: Function as PropType<(photo: Photo) => unknown>,
    onRemoveStored: Function as PropType<(photo: BlockPhoto) => unknown>,
  },
  setup: props => () => {
    const { caption, onAdd, onRemove, onRemoveStored } = props
    const stored = props.stored.map(photo => ({
      key: photo.file_guid,
      block: photo.file_id,
      image: <img src={serverFile(photo.file_path)} alt="" />,
      remove: onRemoveStored && (() => onRemoveStored(photo)),
    }))
    const taken = props.taken.map(photo => ({
      key: photo.path,
      block: photo.block,
      image: <PhotoImage path={photo.path} />,
      remove: onRemove && (() => onRemove(photo)),
    }))
    return (
      <div class="photo-strip">
        {[...stored, ...taken].map(({ key, block, image, remove }, place) => (
          <div key={key} class="photo">
            <Enlargeable label={`查看照片${place + 1}`}>{image}</Enlargeable>
            {caption && <span class="photo-caption">{caption(block)}</span>}
            {remove && (
              <button type="button" class="photo-remove" aria-label={`删除照片${place + 1}`} onClick={remove}>
                <Icon name="cross" />
              </button>
            )}
          </div>
        ))}
        {onAdd && (
          <button type="button" class="photo photo-add" aria-label="添加照片" onClick={onAdd}>
            <Icon name="photograph" size={28} />
          </button>
        )}
      </div>
    )
  },
})
