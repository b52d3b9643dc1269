import { Button, CellGroup } from 'vant'
import { reactive } from 'vue'
import { check_erno, FormPage, ShownField, useUnsent } from '#blocks/form'
import { alert, defineScreen } from '#platform'
import type { app_fyym } from '#requests'
import { BatchList, batchForm, runOf } from '#subjects/farm'

/** Takes a delivered range of ear tags into the farm's store, whole and as it came. */
export default defineScreen<{ delivery: app_fyym.EarTagDelivery }>(view => {
  const { delivery } = view.extras
  const { MainCode, BeginCode, EndCode } = delivery
  const first = `${MainCode} ${BeginCode.padStart(8, '0')}`
  const count = Number(EndCode) - Number(BeginCode) + 1

  const batch = reactive<string[]>([])
  const draft = useUnsent({ batch }, { about: () => first, isOnly: true })
  const form = batchForm(draft, batch, delivery.OutDid)

  function generate(): void {
    const tag = first.replace(' ', '')
    if (!check_erno(tag) || !(count > 0)) void alert('耳标号段不符合规范！')
    else if (!batch.length) batch.push(...runOf(tag, count))
  }

  return () => (
    <FormPage title="耳标录入" form={form} button="确认">
      <CellGroup inset>
        <ShownField label="起始耳标" value={first} />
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
