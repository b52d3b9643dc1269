import { defineComponent, type PropType, shallowRef } from 'vue'
import { ScanButton } from '#blocks/earTags'
import { FieldButton } from '#blocks/form'
import { alert } from '#platform'
import type { app_fyym } from '#requests'
import { addTags, type Grid, isZero } from './grid'
import { TagDialog } from './TagDialog'
import './immunisation.css'

const COUNTS = [
  { field: 'anm_qty', name: '免疫数', unit: '(头/只)' },
  { field: 'ym_qty', name: '疫苗数', unit: '(头份)' },
] as const

/** The table of an immunisation, to be filled or to be read. Changes the grid that it is given. */
export const VaccineGrid = defineComponent({
  props: {
    grid: { type: Array as PropType<Grid>, required: true },
    /** The empty grid that says which kinds wear ear tags; a stored record needn't say it. */
    pattern: Array as PropType<Grid>,
    readonly: Boolean,
    /** The name of the kind whose rows stand out. */
    marked: String,
  },
  setup(props) {
    const viewed = shallowRef<app_fyym.KindEntry>()

    const wearsTags = (kind: app_fyym.KindEntry): boolean =>
      !isZero((props.pattern?.find(({ anm_type }) => anm_type === kind.anm_type) ?? kind).needScanEb)

    const earTags = (kind: app_fyym.KindEntry) => (
      <div class="vaccine-tags">
        {!props.readonly && <ScanButton setMobileErno={tags => alert(addTags(kind, tags), { button: '知道了' })} />}
        <FieldButton icon="eye-o" label="查看耳标" onClick={() => (viewed.value = kind)} />
        <small>({kind.EbInfo.length || kind.EbCount}个耳标)</small>
      </div>
    )

    const input = (entry: app_fyym.VaccineEntry, { field, name }: (typeof COUNTS)[number]) => (
      <input
        inputmode="numeric"
        autocomplete="off"
        aria-label={entry.ym_type_name + name}
        v-model={entry[field]}
        onFocus={() => {
          if (isZero(entry[field])) entry[field] = ''
        }}
        onBlur={() => {
          entry[field] ||= 0
        }}
      />
    )

    const rowsOf = (kind: app_fyym.KindEntry) => (
      <tbody aria-label={kind.anm_type} aria-current={kind.anm_type === props.marked}>
        {kind.YmInfo.map((entry, place) => (
          <tr>
            {place === 0 && (
              <th rowspan={kind.YmInfo.length}>
                {kind.anm_type}
                {wearsTags(kind) && earTags(kind)}
              </th>
            )}
            <td>{entry.ym_type_name}</td>
            {COUNTS.map(count => (
              <td>{props.readonly ? entry[count.field] : input(entry, count)}</td>
            ))}
          </tr>
        ))}
      </tbody>
    )

    return () => (
      <section aria-label="免疫表单">
        <h2 class="van-cell-group__title vaccine-title">免疫表单</h2>
        <div class="card vaccine-grid">
          <table>
            <thead>
              <tr>
                <th>种类</th>
                <th>疫苗</th>
                {COUNTS.map(({ name, unit }) => (
                  <th>
                    {name}
                    <small>{unit}</small>
                  </th>
                ))}
              </tr>
            </thead>
            {props.grid.map(rowsOf)}
          </table>
        </div>
        {viewed.value && (
          <TagDialog kind={viewed.value} readonly={props.readonly} onClose={() => (viewed.value = undefined)} />
        )}
      </section>
    )
  },
})
