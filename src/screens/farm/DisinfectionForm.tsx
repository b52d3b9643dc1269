import { CellGroup } from 'vant'
import { reactive } from 'vue'
import { today } from '#blocks/dates'
import { NoteField, required, TextField } from '#blocks/form'
import { photoStrip, picturesByCategory } from '#blocks/photos'
import { defineScreen } from '#platform'
import { app, uploading } from '#requests'
import { DayAndPens, type FarmForm, FarmFormPage, GoodsFields, noGoods, useGoods, usePens, wordsOfGoods } from './frame'

/** Which pen was disinfected, with what and how. */
export default defineScreen(() => {
  const record = reactive({
    date: today(),
    colony_guid: '',
    used: noGoods(),
    xiaodu_method: '',
    remark: '',
    photos: photoStrip('消毒照片'),
  })
  const pens = usePens(record, { evenEmpty: true })
  const goods = useGoods('消毒药', record.used)

  function disinfection() {
    const { buy_id, name: xiaodu_drug, amount: xiaodu_amount, unit: xiaodu_unit } = record.used
    return { ...record, buy_id, xiaodu_drug, xiaodu_amount, xiaodu_unit, ...picturesByCategory(record.photos) }
  }

  const form: FarmForm = {
    record,
    about: wordsOfGoods,
    checks: [pens.isChosen, required, ...goods.amountChecks],
    send: ask => ask(app.PostAddXiaodu, [disinfection()], uploading),
  }

  return () => (
    <FarmFormPage title="消毒录入" form={form}>
      <CellGroup inset>
        <DayAndPens record={record} pens={pens} />
      </CellGroup>
      <CellGroup inset>
        <GoodsFields goods={goods} units={35} called="消毒药" required />
        <TextField v-model={record.xiaodu_method} label="消毒方法：" placeholder="消毒方法" required />
        <NoteField v-model={record.remark} label="备注：" />
      </CellGroup>
    </FarmFormPage>
  )
})
