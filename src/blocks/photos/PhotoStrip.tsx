import { Icon } from 'vant'
import { defineComponent, type PropType, type VNodeChild } from 'vue'
import type { BlockPhoto } from '#requests'
import { serverFile } from '#requests'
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
  setup(props) {
    const tile = (
      key: string,
      block: string | number,
      image: VNodeChild,
      place: number,
      remove?: () => unknown,
    ): VNodeChild => (
      <div key={key} class="photo">
        <Enlargeable label={`查看照片${place + 1}`}>{image}</Enlargeable>
        {props.caption && <span class="photo-caption">{props.caption(block)}</span>}
        {remove && (
          <button type="button" class="photo-remove" aria-label={`删除照片${place + 1}`} onClick={remove}>
            <Icon name="cross" />
          </button>
        )}
      </div>
    )

    return () => (
      <div class="photo-strip">
        {props.stored.map((photo, place) =>
          tile(
            photo.file_guid,
            photo.file_id,
            <img src={serverFile(photo.file_path)} alt="" />,
            place,
            props.onRemoveStored && (() => props.onRemoveStored?.(photo)),
          ),
        )}
        {props.taken.map((photo, place) =>
          tile(
            photo.path,
            photo.block,
            <PhotoImage path={photo.path} />,
            props.stored.length + place,
            props.onRemove && (() => props.onRemove?.(photo)),
          ),
        )}
        {props.onAdd && (
          <button type="button" class="photo photo-add" aria-label="添加照片" onClick={props.onAdd}>
            <Icon name="photograph" size={28} />
          </button>
        )}
      </div>
    )
  },
})
