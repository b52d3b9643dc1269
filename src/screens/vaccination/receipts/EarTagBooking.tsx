import { Button, CellGroup } from 'vant'
import { reactive } from 'vue'
import { check_erno, FormPage, ShownField, useUnsent } from '#blocks/form'
import { alert, defineScreen } from '#platform'
import { app_fyym } from '#requests'
import { BatchList, batchForm, runOf } from '#subjects/farm'
import { handedDelivery } from './deliveries'

/** Takes a delivered range of ear tags into the farm's store, whole and as it came. */
export default defineScreen<{ delivery: app_fyym.EarTagDelivery }>(view => {
  const { delivery } = view.extras
  const batch = reactive<string[]>([])
  // Another range has other tags.
  const delivered = handedDelivery(app_fyym.GetWaitConfirmErnoList, delivery, () => batch.splice(0))
  const range = (): { first: string; count: number } => {
    const { MainCode, BeginCode, EndCode } = delivered.record ?? delivery
    return { first: `${MainCode} ${BeginCode.padStart(8, '0')}`, count: Number(EndCode) - Number(BeginCode) + 1 }
  }

  const draft = useUnsent({ batch }, { about: () => range().first, isOnly: true })
  const form = batchForm(draft, batch, delivery.OutDid)

  function generate(): void {
    const { first, count } = range()
    const tag = first.replace(' ', '')
    if (!check_erno(tag) || !(count > 0)) void alert('耳标号段不符合规范！')
    else if (!batch.length) batch.push(...runOf(tag, count))
  }

  return () => (
    <FormPage title="耳标录入" form={form} from={delivered} button="确认">
      <CellGroup inset>
        <ShownField label="起始耳标" value={range().first} />
        <ShownField label="数量" value={String(range().count || 0)} />
        <div class="field-actions">
          <Button type="primary" plain disabled={batch.length > 0} onClick={generate}>
            生成耳标
          </Button>
        </div>
      </CellGroup>
      <BatchList batch={batch} />
    </FormPage>
  )
})
