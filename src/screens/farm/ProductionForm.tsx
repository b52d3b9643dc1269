import { CellGroup } from 'vant'
import { reactive, watch } from 'vue'
import { today } from '#blocks/dates'
import { ChoiceField, CountField, choicesOf, OptionField, required, ShownField, TextField } from '#blocks/form'
import { defineScreen, toast } from '#platform'
import { app, getState, keepsPigs, updateSettings, uploading } from '#requests'
import { type FarmForm, FarmFormPage, PenFields, RecordDateField, usePens } from './frame'

const pigTypes = choicesOf('母猪', '育肥猪')
const CHANGES = { birth_num: '出生', import_num: '调入', export_num: '调出', dead_num: '死淘' }

/** How the stock of one pen changed on one day. */
export default defineScreen(() => {
  const { anm_name, anm_unit } = getState()
  const record = reactive({
    date: today(),
    colony_guid: '',
    from_tbname: '',
    birth_num: '0',
    import_num: '0',
    export_num: '0',
    dead_num: '0',
    reason: '',
    otherReason: '',
    st_remark: '',
  })
  const pens = usePens(record, { evenEmpty: true, takesFirst: true })

  const gained = () => Number(record.birth_num) + Number(record.import_num)
  const moved = () => Number(record.export_num)
  const dead = () => Number(record.dead_num)
  const hasOtherReason = () => moved() > 0 && record.reason === '其他'
  const remark = () => (hasOtherReason() ? record.otherReason : record.reason)
  /** Whoever types another number passes zero on his way, and keeps his answers. */
  const answers = () => ({ remark: moved() ? remark() : '', st_remark: dead() ? record.st_remark : '' })

  watch(() => record.otherReason, pointToQuarantine)

  const form: FarmForm = {
    record,
    about: kept =>
      Object.entries(CHANGES)
        .flatMap(([name, change]) => (Number(kept[name]) ? `${change}${kept[name]}` : []))
        .join(' '),
    needsKindFor: '生产记录录入',
    checks: [
      pens.isChosen,
      [() => gained() + moved() + dead() === 0, '变动情况不允许为空'],
      [() => moved() && !remark().trim(), '调出时必须填写调出原因'],
      [() => dead() && !record.st_remark, '死淘时必须填写死淘去向'],
      [() => moved() + dead() > pens.stock(), '调出死淘总数不能大于已选存栏(笼)数'],
      [() => keepsPigs() && !record.from_tbname, '猪只圈舍录入生产记录时必须选择母猪或育肥猪'],
      required,
    ],
    send: ask => ask(app.PostAddProduct, [{ ...record, ...answers() }], uploading),
    after: () => updateSettings('lanshe_list', []),
  }

  return () => (
    <FarmFormPage title="生产录入" help="met_product" form={form}>
      <CellGroup inset>
        <ShownField label="动物种类：" value={anm_name} />
        <RecordDateField v-model={record.date} />
        <PenFields pens={pens} />
        {keepsPigs() && <ChoiceField v-model={record.from_tbname} label="猪只类别：" choices={pigTypes} required />}
      </CellGroup>
      <CellGroup inset title={anm_unit ? `变动情况（${anm_unit}）` : '变动情况'}>
        <CountField v-model={record.birth_num} label="出生：" zeroed />
        <CountField v-model={record.import_num} label="调入：" zeroed />
        <CountField v-model={record.export_num} label="调出：" zeroed />
        <OptionField v-show={moved()} v-model={record.reason} label="调出原因：" placeholder="请选择" list={84} />
        <TextField v-show={hasOtherReason()} v-model={record.otherReason} label="其他原因：" placeholder="请填写" />
        <CountField v-model={record.dead_num} label="死淘：" zeroed />
        <OptionField v-show={dead()} v-model={record.st_remark} label="死淘去向：" placeholder="请选择" list={85} />
      </CellGroup>
    </FarmFormPage>
  )
})

/** Animals that leave under a certificate are declared, and not written off here. */
function pointToQuarantine(reason: string): void {
  if (reason.replace(/\s/g, '').includes('检疫')) toast('检疫调出请前往「动物检疫」里进行检疫申报！')
}
