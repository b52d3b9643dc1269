import { dayOf } from '#blocks/dates'
import { type Check, type FieldRules, isCount, isDecimal, required } from '#blocks/form'
import { photoStrip, picturesByCategory, quotedRemovals, storedByCategory } from '#blocks/photos'
import { type app, type Policy, type StoredPhoto, uploading, whenStatus, withoutZero } from '#requests'

/** What every purchase says, whatever was bought. */
export const newPurchase = () => ({
  goods_type: '',
  goods_name: '',
  goods_unit: '',
  single_price: '',
  buy_num: '',
  occur_date: '',
  agency: '',
  photos: photoStrip('采购照片', { required: true }),
})

export type Purchase = ReturnType<typeof newPurchase>
type Priced = Pick<Purchase, 'single_price' | 'buy_num'>

/** Quantity times price. Fifteen digits are what a number holds exactly, so 3 × 0.1 is 0.3. */
export const totalOf = ({ single_price, buy_num }: Priced): number =>
  Number((Number(single_price) * Number(buy_num)).toPrecision(15)) || 0

export const priceChecks = (record: Priced): Check[] => [
  required,
  [() => record.single_price && !isDecimal(record.single_price), '单价请输入有效的整数或小数'],
  [() => Number(record.buy_num) === 0, '数量不能为0'],
  [() => !isCount(record.buy_num), '数量请输入正整数'],
]

/** A zero isn't nothing here: the checks have their own words for it. */
export const rules: FieldRules = {
  isEmpty: value => !String(value ?? '').trim(),
  missing: name => `${name}不允许为空`,
}

/** What the pages of all purchases of goods have in common. */
export const purchasePage = {
  title: '采购录入',
  help: 'met_purchase',
  photoHint: '(拍摄生产厂家、批号、生产日期或购货凭证等信息)',
  rules,
}

/** Of a purchase, only this status says that the login is lost. */
export const booking: Policy = { ...uploading, lost: whenStatus(-2) }

/** The record as it goes to the server. */
export const asSent = <Filled extends Purchase>({ photos, ...fields }: Filled) => ({
  ...fields,
  total_price: totalOf(fields),
  del_file_ids: quotedRemovals(photos),
  ...picturesByCategory(photos),
})

/** A stored purchase as the form holds it. What went up empty comes back as "0". */
export function storedFields(stored: app.StoredPurchase): Purchase & { udefinename: string } {
  return {
    goods_type: stored.goods_type,
    goods_name: stored.goods_name,
    goods_unit: stored.goods_unit,
    udefinename: withoutZero(stored.udefinename),
    single_price: withoutZero(Number(stored.single_price) || 0),
    buy_num: withoutZero(Number(stored.buy_num) || 0),
    occur_date: dayOf(stored.occur_date),
    agency: withoutZero(stored.agency),
    photos: { ...newPurchase().photos, stored: storedByCategory(storedPhotos(stored)) },
  }
}

export const storedPhotos = ({ photo_list }: app.StoredPurchase): StoredPhoto[] =>
  photo_list.map(({ photo_guid, photo_url }) => ({ file_id: photo_guid, file_path: photo_url, file_tbtype: 0 }))
