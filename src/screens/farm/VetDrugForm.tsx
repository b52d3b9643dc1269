import { CellGroup } from 'vant'
import { reactive } from 'vue'
import { today } from '#blocks/dates'
import { OptionField, required, TextField } from '#blocks/form'
import { photoStrip, picturesByCategory } from '#blocks/photos'
import { defineScreen } from '#platform'
import { app, uploading } from '#requests'
import { DayAndPens, type FarmForm, FarmFormPage, GoodsFields, noGoods, useGoods, usePens, wordsOfGoods } from './frame'

/** A vet drug that the animals of one pen were given. */
export default defineScreen(() => {
  const record = reactive({
    date: today(),
    colony_guid: '',
    used: noGoods(),
    feed_method: '',
    factory_name: '',
    batch_no: '',
    photos: photoStrip('照片'),
  })
  const pens = usePens(record)
  const goods = useGoods('兽药', record.used)

  function drugUse() {
    const { buy_id, name: drug_good_name, amount: feed_amount, unit: feed_unit } = record.used
    return { ...record, buy_id, drug_good_name, feed_amount, feed_unit, ...picturesByCategory(record.photos) }
  }

  const form: FarmForm = {
    record,
    about: wordsOfGoods,
    checks: [pens.isChosen, required, ...goods.amountChecks],
    send: ask => ask(app.PostAddDrugfeed, [drugUse()], uploading),
  }

  return () => (
    <FarmFormPage title="兽药使用" form={form}>
      <CellGroup inset>
        <DayAndPens record={record} pens={pens} />
      </CellGroup>
      <CellGroup inset title="兽药">
        <GoodsFields goods={goods} units={32} required />
        <OptionField
          v-model={record.feed_method}
          label="给药方式："
          placeholder="请选择"
          said="给药方式"
          list={33}
          required
        />
        <TextField v-model={record.factory_name} label="生产厂家：" placeholder="生产厂家" />
        <TextField v-model={record.batch_no} label="批号：" placeholder="批号" />
      </CellGroup>
    </FarmFormPage>
  )
})
