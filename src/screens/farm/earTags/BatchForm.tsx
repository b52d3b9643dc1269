import { Button, CellGroup } from 'vant'
import { reactive } from 'vue'
import { prefixProblem, readPrefixOrDefault, ScanButton } from '#blocks/earTags'
import { CountStepper, emptying, FormPage, TextField, useUnsent } from '#blocks/form'
import { alert, defineScreen, toast } from '#platform'
import { useAsk } from '#requests'
import { BatchList, batchForm, creat_err, runOf } from './batch'

const LONGEST_RUN = 1500

/** Ear tags for the farm's store: runs of numbers, and what the scanner reads. */
export default defineScreen(() => {
  const run = reactive({ prefix: '', serial: '', count: 1 as number | string })
  const batch = reactive<string[]>([])
  const draft = useUnsent(
    { batch },
    { about: ({ batch = [] }) => (batch.length ? `${batch[0]} 共${batch.length}个耳标` : '') },
  )
  const form = batchForm(draft, batch, '0')
  void readPrefixOrDefault(useAsk()).then(prefix => {
    run.prefix ||= prefix
  })

  function generate(): void {
    const { prefix, serial } = run
    const count = Number(run.count) || 1
    // A longer prefix is told by the numbers that it gives.
    const problem = prefix.length <= 7 && prefixProblem(prefix)
    if (problem) toast(problem)
    else if (serial.length < 8) toast('请正确的填写耳标后8位！')
    else if (count > LONGEST_RUN) void alert(`一次录入最大不能超过${LONGEST_RUN}`, { title: '' })
    else if (creat_err(batch, runOf(prefix + serial, count))) Object.assign(run, { serial: '', count: 1 })
  }

  const scan = () => <ScanButton setMobileErno={numbers => creat_err(batch, numbers)} />
  const stepper = () => <CountStepper v-model={run.count} max={LONGEST_RUN} autoFixed={false} />

  return () => (
    <FormPage title="耳标录入" form={form} button="确认">
      <CellGroup inset>
        <TextField v-model={run.prefix} label="耳标：" placeholder="前7位" type="digit" required />
        <TextField
          v-model={run.serial}
          label="起始编号："
          placeholder="后8位"
          type="digit"
          maxlength={8}
          required
          v-slots={{ extra: scan }}
        />
        <TextField label="数量：" center v-slots={{ input: stepper }} />
        <div class="field-actions">
          <Button
            onClick={emptying(() => (draft.waits() ? draft.begin?.() : batch.splice(0)), '确定要清空已录入的耳标吗？')}
          >
            清空
          </Button>
          <Button type="primary" plain onClick={generate}>
            生成耳标
          </Button>
        </div>
      </CellGroup>
      <BatchList batch={batch} />
    </FormPage>
  )
})
