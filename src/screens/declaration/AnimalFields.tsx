import { defineComponent } from 'vue'
import { asEntries, PickField, TapField, useChoices } from '#blocks/form'
import { alert, useView } from '#platform'
import { app, type PickerEntry, useAsk } from '#requests'
import { type Declaring, takeUse } from './declaring'
import { pickSheet } from './pickers'

/** Animal, kind and breed; nearly everything else on the form depends on them. */
export const KindField = defineComponent(
  (props: { record: Declaring; onKind: (path: PickerEntry[]) => unknown }) => {
    const ask = useAsk()
    const kinds = useChoices(() => ask(app.getZhongleiList, []))
    return () => (
      <PickField
        label="动物种类："
        placeholder="动物/动物种类/具体种类"
        required
        choices={kinds}
        modelValue={props.record.zhonglei}
        onPick={props.onKind}
      />
    )
  },
  { props: ['record', 'onKind'] },
)

const given = { label: '用途：', placeholder: '用途', required: true }

/** What the animals leave for; each farm has uses of its own. With `toChoose` the user has to choose the farm first. */
export const UseField = defineComponent(
  (props: { record: Declaring; farm?: string; toChoose?: boolean }) => {
    const isOpen = () => props.toChoose && !props.farm
    const uses = useChoices(
      async ask => asEntries((!isOpen() && (await ask(app.getyongtu, [props.farm]))) || []),
      () => props.farm,
    )
    return () =>
      !isOpen() ? (
        <PickField
          {...given}
          choices={uses}
          modelValue={props.record.yongtu}
          onUpdate:modelValue={use => takeUse(props.record, use)}
        />
      ) : (
        <TapField {...given} modelValue={props.record.yongtu} onTap={() => alert('请先选择养殖户')} />
      )
  },
  { props: ['record', 'farm', 'toChoose'] },
)

/** The sampling sheet that proves the herd free of swine fever. */
export function SheetField({ record, farm = '' }: { record: Declaring; farm?: string }) {
  const view = useView()
  const take = (fzzw_sysno: string, inspect_guid: string): unknown =>
    Object.assign(record, { fzzw_sysno, inspect_guid })
  return (
    <TapField
      label="采样单："
      placeholder="选择采样单"
      modelValue={record.fzzw_sysno}
      onTap={() => pickSheet(view, { cp_guid: farm }, ({ check_sysno, check_id }) => take(check_sysno, check_id))}
      onClear={() => take('', '')}
    />
  )
}
