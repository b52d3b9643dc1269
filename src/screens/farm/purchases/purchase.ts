import { dayOf, today } from '#blocks/dates'
import { type Check, type FieldRules, isCount, isDecimal, required } from '#blocks/form'
import { photoStrip, picturesByCategory, quotedRemovals, storedByCategory } from '#blocks/photos'
import { type Ask, app, lostByStatus, type StoredPhoto, storedTexts, uploading, withoutZero } from '#requests'

/** What every purchase says, whatever was bought. */
export const newPurchase = () => ({
  goods_type: '',
  goods_name: '',
  goods_unit: '',
  single_price: '',
  buy_num: '',
  total_price: '',
  occur_date: today(),
  agency: '',
  /** The delivery of the government's vaccine, or of a feed dealer, that it books. */
  OutDid: '',
  ck_guid: '',
  photos: photoStrip('采购照片', { required: true }),
})

export type Purchase = ReturnType<typeof newPurchase>

/** Goods that are chosen from a list, and not typed: of one kind, or the earlier purchase that is topped up. */
export const noneChosen = () => ({ buy_id: '', chosen_name: '', goods_unit: '' })

export type Chosen = ReturnType<typeof noneChosen>
type Priced = Pick<Purchase, 'single_price' | 'buy_num'>

/** Quantity times price. Fifteen digits are what a number holds exactly, so 3 × 0.1 is 0.3. */
const totalOf = ({ single_price, buy_num }: Priced): number =>
  Number((Number(single_price) * Number(buy_num)).toPrecision(15)) || 0

/** Puts in what somebody has typed or chosen. Only then does the amount follow: a stored one may have been rounded. */
export function reckon(record: Purchase, changed: Partial<Priced>): void {
  Object.assign(record, changed)
  record.total_price = String(totalOf(record))
}

/** A figure that was `given` like this, by a stored purchase or a dealer, is right as it is. */
export const priceChecks = (record: Priced, given: Partial<Priced> = {}): Check[] => {
  const isNew = (figure: keyof Priced): boolean => record[figure] !== given[figure]
  return [
    required,
    [
      () => record.single_price && isNew('single_price') && !isDecimal(record.single_price),
      '单价请输入有效的整数或小数',
    ],
    [() => !Number(record.buy_num), '数量不能为0'],
    [() => isNew('buy_num') && !isCount(record.buy_num), '数量请输入正整数'],
  ]
}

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

/** Sends a purchase to the server. */
export function book(ask: Ask, { photos, ...fields }: app.SentPurchase & Pick<Purchase, 'photos'>) {
  const sent = { ...fields, del_file_ids: quotedRemovals(photos), ...picturesByCategory(photos) }
  return ask(app.PostAddPurchase, [sent], { ...uploading, lost: lostByStatus })
}

/** A stored purchase as the form holds it. What went up empty comes back as "0". */
export function storedFields(stored: app.StoredPurchase): Purchase & { udefinename: string } {
  return {
    goods_type: stored.goods_type,
    goods_name: stored.goods_name,
    ...storedTexts(stored, 'goods_unit', 'udefinename', 'single_price', 'buy_num', 'total_price', 'agency'),
    ...storedTexts(stored, 'OutDid', 'ck_guid'),
    occur_date: dayOf(withoutZero(stored.occur_date)),
    photos: { ...newPurchase().photos, stored: storedByCategory(storedPhotos(stored)) },
  }
}

export const storedPhotos = ({ photo_list }: Pick<app.StoredPurchase, 'photo_list'>): StoredPhoto[] =>
  photo_list.map(({ photo_guid, photo_url }) => ({ file_id: photo_guid, file_path: photo_url, file_tbtype: 0 }))
