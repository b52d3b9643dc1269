import { Button, CellGroup } from 'vant'
import { reactive } from 'vue'
import { check_erno, FormPage, ShownField, useUnsent } from '#blocks/form'
import { alert, defineScreen } from '#platform'
import type { app_fyym } from '#requests'
import { BatchList, batchForm, runOf } from '#subjects/farm'

/** Takes a delivered range of ear tags into the farm's store, whole and as it came. */
export default defineScreen<{ delivery: app_fyym.EarTagDelivery }>(view => {
  const { OutDid, MainCode, BeginCode, EndCode } = view.extras.delivery
  const serial = BeginCode.padStart(8, '0')
  const count = Number(EndCode) - Number(BeginCode) + 1
  const batch = reactive<string[]>([])

  const draft = useUnsent({ batch }, { about: () => `${MainCode} ${serial}`, isOnly: true })
  const form = batchForm(draft, batch, OutDid)

  function generate(): void {
    if (!check_erno(MainCode + serial) || !(count > 0)) void alert('耳标号段不符合规范！')
    else if (!batch.length) batch.push(...runOf(MainCode + serial, count))
  }

  return () => (
    <FormPage title="耳标录入" form={form} button="确认">
      <CellGroup inset>
        <ShownField label="起始耳标" value={`${MainCode} ${serial}`} />
        <ShownField label="数量" value={String(count || 0)} />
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
