import type { FunctionalComponent } from 'vue'
import { AreaField } from '#blocks/form'
import type { Position } from '#blocks/phone'
import { type PhotoBlock, PhotoBlocks } from '#blocks/photos'
import { Hint } from '../record/fields'
import { CHECKS_HINT, carriesPigs, labelOf, PAPERS, questionOf } from '../record/vehicle'
import { Example } from './Example'
import { isAffirmed, itemsOf, type Registration } from './registration'
import { Typed, type TypedField } from './Typed'

/** The papers, each with what is copied from it, and for a pig transport the check items. */
export const PhotoFields: FunctionalComponent<{ record: Registration; point: Position['point'] }> = ({
  record,
  point,
}) => {
  const area = (label: string) => (
    <AreaField
      v-model={record.vehicle_lic_name}
      label={label}
      placeholder={label}
      required
      onArea={(id, ids) => Object.assign(record, { vehicle_lic_area: id, vehicle_lic_fullarea: ids.join() })}
    />
  )
  const fieldsOf = ({ flag_id, is_must }: PhotoBlock) =>
    PAPERS.find(({ id }) => id === flag_id)?.fields.map(field =>
      field === 'vehicle_lic_fullarea_name' ? (
        area(labelOf(field))
      ) : (
        <Typed record={record} field={field as TypedField} required={!!is_must} />
      ),
    )
  const question = (block: PhotoBlock) => {
    const place = record.checks.blocks.indexOf(block)
    return questionOf(itemsOf(record)[place]?.item_ctt ?? '', place)
  }

  const taking = { point, manner: { byMillisecond: true } }

  return (
    <>
      <PhotoBlocks
        set={record.papers}
        {...taking}
        v-slots={{
          title: ({ photo_name, flag_id }: PhotoBlock) => [photo_name, <Example of={flag_id} />],
          default: fieldsOf,
        }}
      />
      {carriesPigs(record) && (
        <section class="vehicle-checks" aria-label="检查项目">
          <h2 class="van-cell-group__title">检查项目</h2>
          <Hint text={CHECKS_HINT} />
          <PhotoBlocks
            set={record.checks}
            {...taking}
            isOpen={block => isAffirmed(record, block)}
            v-slots={{ title: question }}
          />
        </section>
      )}
    </>
  )
}
