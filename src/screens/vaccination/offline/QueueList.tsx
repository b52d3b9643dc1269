import { Empty, Icon, PullRefresh, Search, type SearchInstance } from 'vant'
import { type FunctionalComponent, ref } from 'vue'
import { asMinute } from '#blocks/dates'
import { Label, Row } from '#blocks/list'
import { alert, call, confirm, defineScreen, type NoExtras, STOPPED, toast } from '#platform'
import { type Queued, queue } from './queue'
import { upload } from './upload'
import './queue.css'

interface QueueFunctions {
  pulldownRefresh(): void
  uploadAll(): unknown
}

const UPLOAD = { yes: '上传', no: '取消' }

/** The immunisations that wait on the phone. */
export default defineScreen<NoExtras, QueueFunctions>(view => {
  const name = ref('')
  const box = ref<SearchInstance>()
  const pulled = ref(false)
  let uploading = false

  /** The list follows the queue by itself. */
  function pulldownRefresh(): void {
    pulled.value = false
  }

  /** Two uploads side by side could send the same record. */
  async function alone(run: () => Promise<void>): Promise<void> {
    if (uploading) return
    uploading = true
    await run().finally(() => (uploading = false))
  }

  async function uploadOne(record: Queued): Promise<void> {
    if (!(await confirm('确定要上传此条免疫记录吗？', UPLOAD))) return
    const outcome = await upload(record)
    if (outcome?.remark) void alert(outcome.remark)
  }

  async function uploadAll(): Promise<void> {
    const records = queue.records()
    if (!records.length) return toast('无暂存的免疫记录')
    name.value = ''
    if (!(await confirm('确定要上传全部免疫记录吗？', UPLOAD))) return
    let summary = ''
    for (const [place, record] of records.entries()) {
      const outcome = await upload(record)
      if (!outcome) return
      const { arrived, remark } = outcome
      summary += `\n${place + 1} ${record.contactor}${arrived ? '上传成功！' : '上传失败！'}`
      if (remark) summary += arrived ? `[${remark}]` : `[失败原因：${remark}]`
      if (remark === STOPPED) break
    }
    void alert(`上传完毕，上传结果如下：\n${summary}`)
  }

  async function remove(record: Queued): Promise<void> {
    const question = '确定要删除此条免疫记录吗？此操作将不可恢复，请谨慎操作。'
    if (await confirm(question, { yes: '删除', no: '取消', about: record.contactor })) await queue.remove(record)
  }

  function change(record: Queued): void {
    call('mianyi_form_detail(fyy)_offline', 'toModify', queue.records().indexOf(record))
    ;(view.parent ?? view).close()
  }

  view.functions({ pulldownRefresh, uploadAll: () => alone(uploadAll) })

  const row = (record: Queued) => (
    <article key={record.telno} class="card queued" aria-label={record.contactor}>
      <Row title={record.contactor} onOpen={() => change(record)}>
        <span>
          <Label text={`${record.town}-${record.village}`} /> <Label text={record.telno} />
        </span>
        <span>{record.cache_time ? asMinute(new Date(record.cache_time)) : ''}</span>
      </Row>
      <Action name="上传" icon="upgrade" run={() => alone(() => uploadOne(record))} />
      <Action name="删除" icon="delete-o" run={() => remove(record)} />
    </article>
  )

  return () => {
    const shown = queue.records().filter(({ contactor }) => contactor.includes(name.value))
    return (
      <div class="paged">
        <div class="paged-search">
          <Search
            ref={box}
            autocomplete="off"
            v-model={name.value}
            placeholder="输入养殖户姓名查找"
            clearTrigger="always"
            onClear={() => box.value?.blur()}
          />
        </div>
        <PullRefresh class="paged-rows" v-model={pulled.value} onRefresh={pulldownRefresh}>
          {shown.length ? shown.map(row) : <Empty description="无暂存的免疫记录" />}
        </PullRefresh>
      </div>
    )
  }
})

const Action: FunctionalComponent<{ name: string; icon: string; run: () => unknown }> = ({ name, icon, run }) => (
  <button type="button" class="queued-action" aria-label={`${name}此记录`} onClick={run}>
    <Icon name={icon} size={24} />
  </button>
)
