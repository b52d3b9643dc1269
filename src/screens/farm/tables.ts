import { dayOf } from '#blocks/dates'
import { app, getState, isSameId } from '#requests'
import { DATE, PEN, recordTable } from './frame'
import { stageRows } from './immunisation/EarlierStages'

/** A row is one stage in the immunisation of a pen. */
export const immunisations = recordTable<app.ListedImmunisation>({
  load: (ask, filter) => ask(app.GetListImmunehead, filter),
  columns: { ...DATE, ...PEN, 疫苗名称: 'immune_name', 期次: 'immune_order_name', 数量: 'immune_num' },
  details: {
    免疫日龄: 'immune_day_age',
    免疫方法: 'immune_method',
    免疫剂量: row => `${row.immune_amount}${row.immune_unit}`,
    生产厂家: 'factory',
    批次号: 'batch_no',
    免疫人员: 'immune_person',
  },
  more: ({ list = [], immune_order }) => stageRows(list.filter(stage => stage.immune_order !== immune_order)),
  action: {
    text: '录入下一期',
    run: (row, view) => void view.open('pages/mianyi_form_detail', { extras: { data_id: row.immune_pguid } }),
  },
})

export const disinfections = recordTable<app.ListedDisinfection>({
  load: (ask, filter) => ask(app.GetListXiaodu, filter),
  columns: { ...DATE, ...PEN, 消毒药: 'xiaodu_drug', 用量: row => `${row.xiaodu_amount}${row.xiaodu_unit}` },
  details: { 消毒方法: 'xiaodu_method', 备注: 'remark' },
})

export const treatments = recordTable<app.ListedTreatment>({
  load: (ask, filter) => ask(app.GetListZhenliao, filter),
  columns: { ...DATE, ...PEN, 病名: 'ill_name', 数量: 'ill_num', 结果: 'cure_result' },
  details: {
    兽药: 'drug_name',
    用药方法: 'cure_method',
    诊疗人员: 'zhenliao_person',
    耳标号: row => row.ernos?.replaceAll(',', ' '),
  },
})

/** The pen list opens it for one pen. */
interface OfPen {
  from?: 'lanshe_list'
  colony_guid?: string
}

export const production = recordTable<app.ListedProduction, OfPen>({
  title: '生产记录',
  load: (ask, filter, { colony_guid }) => ask(app.GetListProduct, [...filter, colony_guid]),
  columns: { ...DATE, ...PEN, 出生: 'birth_num', 调入: 'import_num', 调出: 'export_num', 死淘: 'dead_num' },
  details: { 猪只类别: 'from_tbname', 调出原因: 'remark', 死淘去向: 'st_remark' },
})

const feedText = ({ food_name, feed_num, food_unit }: app.FeedLine): string => `${food_name} ${feed_num}${food_unit}`

export const feed = recordTable<app.ListedFeed>({
  load: (ask, filter) => ask(app.GetListFoodfeed, filter),
  columns: { ...DATE, ...PEN, '饲料、添加剂': row => row.feeds.map(feedText).join('，') },
  details: { 结束日期: 'date_end' },
})

export const vetDrugs = recordTable<app.ListedVetDrug>({
  load: (ask, filter) => ask(app.GetListDrugfeed, filter),
  columns: { ...DATE, ...PEN, 兽药: 'drug_good_name', 用量: row => row.feed_amount + row.feed_unit },
  details: { 给药方式: 'feed_method', 生产厂家: 'factory_name', 批号: 'batch_no' },
})

export const purchases = recordTable<app.ListedPurchase>({
  load: (ask, [size, page, from, to, farm]) => ask(app.GetPurchaseList, ['', size, page, from, to, '', farm]),
  columns: {
    购入日期: row => dayOf(row.occur_date),
    名称: 'goods_name',
    数量: row => row.buy_num + row.goods_unit,
    剩余: 'stock_left',
  },
  open({ buy_id, farm_guid }, view) {
    void view.open('pages/caigou_detail', {
      extras: { data_id: buy_id, own: isSameId(farm_guid, getState().farm_guid) },
    })
  },
})
