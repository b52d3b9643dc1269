import { Button } from 'vant'
import { photoRow, RecordCard, RecordPage, type RecordRow, useRecord } from '#blocks/record'
import { defineScreen } from '#platform'
import { app, codeOf } from '#requests'
import { storedPhotos } from './purchase'

/** A row for a text that may have been left out, which the server keeps as "0". */
const ifGiven = (label: string, value: keyof app.PurchaseRecord): RecordRow<app.StoredPurchase> => ({
  label,
  value,
  when: purchase => purchase[value] && purchase[value] !== '0',
})

const ROWS: RecordRow<app.StoredPurchase>[] = [
  { label: '类别', value: 'goods_type' },
  { label: '名称', value: 'goods_name' },
  ifGiven('预混料名称', 'udefinename'),
  ifGiven('单价', 'single_price'),
  { label: '数量', value: ({ buy_num, goods_unit }) => buy_num + goods_unit },
  ifGiven('金额', 'total_price'),
  { label: '购入日期', value: 'occur_date' },
  ifGiven('经销商', 'agency'),
  ifGiven('检疫证号', 'cert_no'),
  ifGiven('健康状况', 'health_condition'),
  ifGiven('隔离日期', 'isolation_date'),
  ifGiven('隔离检疫结果', 'check_res'),
  photoRow('采购照片', storedPhotos),
]

/** One purchase. The farm can put its `own` goods right; animals have gone into a pen, and stay as they are. */
export default defineScreen<{ data_id: string; own: boolean }, { get_form_detail(): unknown }>(view => {
  const { data_id, own } = view.extras
  const stored = useRecord(ask => ask(app.GetPurchaseDetail, [data_id]))
  view.functions({ get_form_detail: stored.load })

  const rows = (purchase: app.StoredPurchase) => <RecordCard record={purchase} rows={ROWS} />
  const footer = ({ buy_type }: app.StoredPurchase) =>
    own &&
    codeOf(buy_type) !== 1 && (
      <Button type="primary" onClick={() => void view.open('pages/caigou_form', { extras: { data_id } })}>
        修改
      </Button>
    )

  return () => <RecordPage title="采购详情" from={stored} v-slots={{ default: rows, footer }} />
})
