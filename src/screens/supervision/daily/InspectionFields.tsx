import { CellGroup, Field } from 'vant'
import { defineComponent, type FunctionalComponent, ref } from 'vue'
import { DateField, TextField } from '#blocks/form'
import { TextButton } from '#blocks/page'
import { position, toast } from '#platform'
import type { CheckTable } from '../checkTable/checkTable'
import './daily.css'

/** Where the official stood when he asked for the address. */
export type Site = Partial<Record<'present_lon' | 'present_lat' | 'present_addr', string>>

/** The address of the place, which is taken on request and can't be typed. */
export const SiteField = defineComponent(
  (props: { site: Site }) => {
    const asking = ref(false)

    async function get_present(): Promise<void> {
      asking.value = true
      const fix = await position.fix()
      asking.value = false
      if (!fix) return toast('暂时无法定位')
      Object.assign(props.site, { present_lon: fix.longitude, present_lat: fix.latitude, present_addr: fix.address })
    }

    const extra = () => (
      <TextButton class="site-button" onClick={get_present}>
        {props.site.present_addr ? '刷新' : '获取'}
      </TextButton>
    )
    return () => (
      <TextField
        required
        readonly
        label="现场地址"
        placeholder="尚未获取"
        modelValue={asking.value ? '获取位置中...' : props.site.present_addr}
        v-slots={{ extra }}
      />
    )
  },
  { props: ['site'] },
)

interface RectificationProps {
  table: CheckTable
  record: { fix_date: string }
  earliest?: () => Date
}

/** What has failed and by when it has to be mended; nothing while all is well. */
export const Rectification: FunctionalComponent<RectificationProps> = ({ table, record, earliest }) => {
  const findings = table.findings().join('\n')
  const input = () => <span class="check-findings">{findings}</span>
  return findings ? (
    <CellGroup inset title="整改要求">
      <Field label="不合格项" v-slots={{ input }} />
      <DateField required label="计划整改日期" placeholder="请选择" earliest={earliest} v-model={record.fix_date} />
    </CellGroup>
  ) : null
}
