/*
 * Shows an entry into the slaughterhouse as titled groups of rows. The row tables are constants: a
 * row names a field or computes its text from the entry that `EntryPanel` passes to `RecordRows`.
 * Photos and signatures come from one list on the entry, told apart by category number. The audit
 * group is left out while the status code is 0.
 */
import { ofCategory, photoRow, type RecordRow, RecordRows, signatureRow } from '#blocks/record'
import { type app_truck, codeOf, type Sparse } from '#requests'
import { toTrip } from '#subjects/vehicles'

type Entry = Sparse<app_truck.SlaughterEntry>

/**
 * The status code is the index, so 7 gives 已准宰. The fourth place must stay, or the codes after 3
 * would shift. A status without a code is looked up at -1, which finds nothing.
 */
export const ENTRY_STATES = ['待审核', '通过', '不通过', '', '检查中', '检查中', '已检查', '已准宰', '待宰中']

/**
 * A missing number leaves the unit standing alone. The type keeps out the photo list, which would
 * not read as text.
 */
const measured = (label: string, field: Exclude<keyof Entry, '_photo_list'>, unit = '头'): RecordRow<Entry> => ({
  label,
  value: entry => `${entry[field] ?? ''} ${unit}`,
})

const facts: RecordRow<Entry>[] = [
  { label: '屠宰场', value: '_tuzai_plant_name' },
  { label: '进厂批号', value: '_instore_sysno' },
  { label: '状态', value: ({ _instore_status }) => ENTRY_STATES[codeOf(_instore_status) ?? -1] },
  { label: '货主姓名', value: '_owner' },
  { label: '生猪来源', value: '_origin_from' },
  { label: '栏位', value: '_lanwei_no', otherwise: '-' },
  {
    label: '检疫证号',
    value: '_quarantine_no',
    // Opens the trip only if both values are there; otherwise the number stays plain text.
    open: ({ _quarantine_no, _stz_guid }) => _quarantine_no && _stz_guid && toTrip(_stz_guid, _quarantine_no),
  },
  measured('检疫数量', '_quarantine_amount'),
  measured('实际数量', '_amount'),
  measured('合格数量', '_qualified_num'),
  measured('不合格数', '_unqualified_num'),
  { label: '处理方式', value: '_unqualified_process_method', otherwise: '-' },
  measured('急宰数量', '_jizai_num'),
  { label: '临床情况', value: '_clilic_condition' },
  { label: '佩戴畜禽标识', value: ({ _ear_tag_no_status }) => ['否', '是'][codeOf(_ear_tag_no_status) ?? -1] },
  measured('当天收购价', '_instore_price', '元/斤'),
  measured('距屠宰场', '_jc_tuzai_distance', '米'),
  { label: '录入人', value: '_qcm_name' },
  { label: '进厂时间', value: '_input_time_f' },
]

const photos = (category: number) => (entry: Entry) => ofCategory(entry._photo_list, category)
/**
 * A category may hold several files; the last one in the list counts, and an empty category gives
 * undefined.
 */
const lastOf = (category: number) => (entry: Entry) => photos(category)(entry).at(-1)?.file_path

const pictures = [
  photoRow('动物检疫证照片', photos(4), '无'),
  photoRow('猪只照片', photos(1), '无'),
  photoRow('车辆照片', photos(2), '无'),
  photoRow('耳标照片', photos(3), '无'),
  photoRow('抽血照片', photos(9)),
  signatureRow('品管员签名', lastOf(8)),
]

const audit: RecordRow<Entry>[] = [
  photoRow('非洲猪瘟检测报告', photos(10)),
  photoRow('自拍照片', photos(5)),
  { label: '审核备注', value: '_confirm_remark', otherwise: '无' },
  { label: '审核人', value: '_supervisor_name' },
  { label: '审核时间', value: '_confirm_time_f' },
  signatureRow('官方兽医签名', lastOf(6)),
]

/** How the animals entered the slaughterhouse, with `more` facts for whoever works there. */
export const EntryPanel = <Shown extends Entry>({ entry, more = [] }: { entry: Shown; more?: RecordRow<Shown>[] }) => (
  <>
    <RecordRows title="进厂信息" record={entry} rows={[...facts, ...more]} />
    <RecordRows title="进厂照片" record={entry} rows={pictures} />
    {codeOf(entry._instore_status) !== 0 && <RecordRows title="进厂审核" record={entry} rows={audit} />}
  </>
)
