import { Icon } from 'vant'
import { defineComponent, ref } from 'vue'
import { PhotoStrip, storedByCategory } from '#blocks/photos'
import { RecordRows } from '#blocks/record'
import type { app } from '#requests'
import { categoryName } from '../photoCategories'
import { lines } from './rows'
import './detail.css'

const premises = lines({
  immune_code: '动物防疫条件合格证号',
  product_code: '种畜禽生产经营许可证号',
  poo_clear_skill: '主要清粪工艺',
  poo_temp_stock: '暂存池容积',
  build_date: '建厂日期',
  cp_area: '占地面积/m²',
  poo_daily: '日产粪污（干粪）/m³',
  pee_daily: '日产粪污（污水）/m³',
  note: '备注',
})

const history = lines({
  createuser: '数据创建人',
  create_time: '创建时间',
  updateuser: '最后更新人',
  update_time: '最后时间',
})

/** The rest of a filing, which is shown when asked for: premises and manure, who wrote it, and its pictures. */
export const Environment = defineComponent(
  (props: { of: app.Counterpart; withoutCode?: string }) => {
    const shown = ref(false)
    const rows = [...lines({ credit_code: '统一社会信用代码' }, props.withoutCode), ...premises]
    return () => [
      shown.value && [
        <RecordRows title="设备规模信息" record={props.of} rows={rows} />,
        <RecordRows title="数据创建及修改" record={props.of} rows={history} />,
        <h3 class="record-title">照片信息</h3>,
        <div class="filed-photos">
          {props.of.photo_list?.length ? (
            <PhotoStrip stored={storedByCategory(props.of.photo_list)} caption={categoryName} />
          ) : (
            <span class="record-none">无照片</span>
          )}
        </div>,
      ],
      <button
        type="button"
        class="environment"
        aria-expanded={shown.value}
        onClick={() => (shown.value = !shown.value)}
      >
        {shown.value ? '隐藏环保信息' : '显示环保信息'}
        <Icon name={shown.value ? 'arrow-up' : 'arrow-down'} aria-hidden="true" />
      </button>,
    ]
  },
  { props: ['of', 'withoutCode'] },
)
