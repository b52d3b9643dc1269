import { CellGroup } from 'vant'
import { reactive } from 'vue'
import { today } from '#blocks/dates'
import { CountField, required, TextField } from '#blocks/form'
import { photoStrip, picturesByCategory } from '#blocks/photos'
import { defineScreen } from '#platform'
import { app, getState, uploading } from '#requests'
import {
  DayAndPens,
  EarTagsField,
  type FarmForm,
  FarmFormPage,
  GoodsFields,
  noGoods,
  useGoods,
  usePens,
  wordsOfGoods,
} from './frame'

/** Which animals were ill, what they were given, and what came of it. */
export default defineScreen(() => {
  const record = reactive({
    date: today(),
    colony_guid: '',
    ill_name: '',
    ill_num: '0',
    ernos: '',
    used: noGoods(),
    cure_method: '',
    cure_result: '',
    zhenliao_person: getState().username ?? '',
    photos: photoStrip('诊疗照片'),
  })
  const pens = usePens(record)
  const goods = useGoods('兽药', record.used)

  function treatment() {
    const { name, ...used } = record.used
    const drugs: app.GivenDrug[] = [{ ...used, drug_name: name, cure_method: record.cure_method }]
    return { ...record, drug_detail: JSON.stringify(drugs), ...picturesByCategory(record.photos) }
  }

  const form: FarmForm = {
    record,
    about: wordsOfGoods,
    checks: [
      pens.isChosen,
      required,
      [() => Number(record.ill_num) > pens.stock(), '发病数量不能大于已选存栏(笼)量'],
      ...goods.amountChecks,
    ],
    send: ask => ask(app.PostAddZhenliao_0110, [treatment()], uploading),
  }

  return () => (
    <FarmFormPage title="诊疗录入" form={form}>
      <CellGroup inset>
        <DayAndPens record={record} pens={pens} />
        <TextField v-model={record.ill_name} label="病名：" placeholder="病名" required />
        <CountField v-model={record.ill_num} label="发病数量：" zeroed required />
        <EarTagsField record={record} tbname="zheliao_form" />
      </CellGroup>
      <CellGroup inset title="用药与结果">
        <GoodsFields goods={goods} units={32} called="兽药" required />
        <TextField v-model={record.cure_method} label="用药方法：" placeholder="用药方法" />
        <TextField v-model={record.cure_result} label="诊疗结果：" placeholder="诊疗结果" required />
        <TextField v-model={record.zhenliao_person} label="诊疗人员：" placeholder="诊疗人员" required />
      </CellGroup>
    </FarmFormPage>
  )
})
