import type { FunctionalComponent, VNode } from 'vue'
import { photoRow, RecordPart, type RecordRow, RecordRows } from '#blocks/record'
import type { app } from '#requests'
import { storedPhotos } from '../purchases/purchase'

const ROWS: RecordRow<app.ImmunisationStage>[] = [
  { label: '日期：', value: 'date' },
  { label: '圈舍号：', value: 'colony_name' },
  { label: '圈舍分区：', value: 'colony_area' },
  { label: '免疫日龄：', value: 'immune_day_age' },
  { label: '免疫数量：', value: 'immune_num' },
  { label: '免疫期次：', value: 'immune_order_name' },
  { label: '免疫人员：', value: 'immune_person' },
  { label: '免疫方法：', value: 'immune_method' },
  { label: '疫苗名称：', value: 'immune_name' },
  { label: '免疫剂量：', value: 'immune_amount' },
  { label: '计量单位：', value: 'immune_unit' },
  { label: '生产厂家：', value: 'factory' },
  { label: '批次号：', value: 'batch_no' },
  photoRow('疫苗照片：', storedPhotos, ''),
]

export const stageRows = (stages: app.ImmunisationStage[]): VNode[] =>
  stages.map(stage => <RecordRows title={stage.immune_order_name} record={stage} rows={ROWS} />)

/** What the pen has been given so far, folded away. */
export const EarlierStages: FunctionalComponent<{ stages: app.ImmunisationStage[] }> = ({ stages }) =>
  stages.length > 0 && (
    <RecordPart title="免疫记录" folds>
      {stageRows(stages)}
    </RecordPart>
  )
