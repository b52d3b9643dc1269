import { CellGroup } from 'vant'
import { reactive } from 'vue'
import { today } from '#blocks/dates'
import { CountField, required, ShownField } from '#blocks/form'
import { defineScreen } from '#platform'
import { app, getState, uploading } from '#requests'
import { DayAndPens, type FarmForm, FarmFormPage, usePens } from '../frame'

/** Animals move from one pen into others. */
export default defineScreen(() => {
  const { anm_name = '' } = getState()
  const record = reactive({ date: today(), colony_guid: '', counts: {} as Record<string, string> })
  const pens = usePens(record)

  const others = () => (pens.chosen() ? pens.choices.entries.filter(pen => pen !== pens.chosen()) : [])
  const moves = (): app.PenMove[] =>
    others()
      .map(({ value }) => ({ colony_guid: value, num: Number(record.counts[value] ?? 0) }))
      .filter(({ num }) => num)

  const transfer = (): app.PenTransfer => ({
    zhuanshe_date: record.date,
    from_colony_guid: record.colony_guid,
    zhuanshe_chuzhong: anm_name,
    to_colonys: JSON.stringify(moves()),
  })

  const form: FarmForm = {
    record,
    about({ counts }) {
      const moved = Object.values(Object(counts)).reduce((sum: number, one) => sum + Number(one), 0)
      return moved ? `转出${moved}头/只` : ''
    },
    checks: [
      pens.isChosen,
      required,
      [() => !moves().length, '转入数量不允许为空'],
      [() => moves().reduce((sum, { num }) => sum + num, 0) > pens.stock(), '转舍数量不能大于已选存栏(笼)量'],
    ],
    send: ask => ask(app.PostAddZhuanshe, [transfer()], uploading),
  }

  return () => (
    <FarmFormPage title="转舍管理" form={form}>
      <CellGroup inset title="转出圈舍">
        <ShownField label="动物种类：" value={anm_name} />
        <DayAndPens record={record} pens={pens} />
      </CellGroup>
      {pens.chosen() && (
        <CellGroup inset title="转入数量">
          {others().map(({ value, name, zone }) => (
            <CountField key={value} v-model={record.counts[value]} label={`${name} ${zone}：`} placeholder="0" />
          ))}
        </CellGroup>
      )}
    </FarmFormPage>
  )
})
