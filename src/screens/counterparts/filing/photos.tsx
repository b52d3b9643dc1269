import { Button } from 'vant'
import { defineComponent, ref } from 'vue'
import { Sheet } from '#blocks/page'
import { askSource, capture, confirmDeletion, forget, type Photo, PhotoStrip } from '#blocks/photos'
import { alert, wait } from '#platform'
import { app, type BlockPhoto, getState, unnoticed, useNewestAsk } from '#requests'
import { categoryName } from '../photoCategories'
import type { Filing } from './useFiling'
import type { Part, PhotoRules } from './variant'

export const firstCategories = (count: number): number[] => Array.from({ length: count }, (_, place) => place + 1)

export const usualPhotos: PhotoRules = {
  categories: firstCategories(9),
  source: askSource,
}

const UNCONFIGURED = '检测拍照项未配置，请联系管理员'
const CAMERA_ONLY = '1'
const GALLERY_TOO = '0'

/** The server tells pictures apart by their names, and several are made within a second: four digits follow the time. */
function withOwnName(photo: Photo, others: Photo[]): Photo {
  const name = photo.name + Math.floor(1000 + Math.random() * 9000)
  return others.some(other => other.name === name) ? withOwnName(photo, others) : { ...photo, name }
}

interface PhotosProps {
  filing: Filing
  rules: PhotoRules
  /** Whose rules hold; by default those of the user's own area. */
  area?: string
}

const Photos = defineComponent(
  (props: PhotosProps) => {
    const { record, position } = props.filing
    const ask = useNewestAsk()
    const choosing = ref(false)
    let farmpt = ''
    let asked = getGetSysinfo()

    /** Rules that don't come, or come empty, leave the former ones. */
    async function getGetSysinfo(): Promise<void> {
      const reply = await ask(app.GetSysinfo, [props.area], unnoticed)
      farmpt = reply?.farmpt || farmpt
    }

    /** The rules may have failed to come, or another area may have been chosen since. */
    function offer(): void {
      choosing.value = true
      asked = getGetSysinfo()
    }

    async function setThis(category: number): Promise<void> {
      const rule = () => farmpt.split(';')[category - 1] ?? ''
      // A browser opens no camera for a tap that is some seconds old.
      if (!rule()) await asked.finally(wait())
      if (![CAMERA_ONLY, GALLERY_TOO].includes(rule())) return alert(UNCONFIGURED)
      choosing.value = false
      const source = rule() === CAMERA_ONLY ? 'pic' : await props.rules.source()
      if (!source) return
      const how = { block: String(category), folder: `${getState().userid || 0}/`, point: position.point }
      await capture(source, how, photo => record.photo_list.push(withOwnName(photo, record.photo_list)))
    }

    async function remove(photo: Photo): Promise<void> {
      if (!(await confirmDeletion())) return
      record.photo_list = record.photo_list.filter(({ path }) => path !== photo.path)
      void forget([photo])
    }

    async function removeStored({ file_guid }: BlockPhoto): Promise<void> {
      if (!(await confirmDeletion())) return
      record.stored = record.stored.filter(photo => photo.file_guid !== file_guid)
      record.removed.push(file_guid)
    }

    return () => (
      <section aria-label="附件信息">
        <div class="van-cell-group__title van-cell-group__title--inset">
          附件信息 <span>(提示：手机端只能上传图片)</span>
        </div>
        <div class="card">
          <PhotoStrip
            taken={record.photo_list}
            stored={record.stored}
            caption={categoryName}
            onAdd={offer}
            onRemove={remove}
            onRemoveStored={removeStored}
          />
        </div>
        <Sheet v-model:show={choosing.value}>
          <div class="filing-categories">
            <h2>选择拍照项目</h2>
            {props.rules.categories.map(category => (
              <Button key={category} type="primary" plain onClick={() => setThis(category)}>
                {categoryName(category)}
              </Button>
            ))}
            <Button onClick={() => (choosing.value = false)}>取 消</Button>
          </div>
        </Sheet>
      </section>
    )
  },
  { props: ['filing', 'rules', 'area'] },
)

/** Pictures by category, taken as the user's area allows it. */
export const photos =
  (rules: PhotoRules): Part =>
  filing => <Photos filing={filing} rules={rules} />

/** The same by the rules of the area that is chosen in the form. */
export const photosOfArea: Part = filing => <Photos filing={filing} rules={usualPhotos} area={filing.record.area_id} />
