import { Button, Cell, CellGroup, Checkbox, Empty, Field } from 'vant'
import { type FunctionalComponent, reactive, ref, shallowRef } from 'vue'
import { EAR_TAG_STATES, earTagKind, readPrefixOrDefault } from '#blocks/earTags'
import { CountStepper, check_erno } from '#blocks/form'
import { Page, Retry, useRenewal } from '#blocks/page'
import { alert, callIn, defineScreen, toast } from '#platform'
import { type Ask, app, askedQuietly, useAsk, useNewestAsk } from '#requests'
import './earTags.css'

interface Asked {
  /** The kind of record for which tags are chosen, and its key. */
  tbname?: string
  tbguid?: string
  /** Tags chosen so far, joined by commas. */
  chosed_err?: string
}

/** Ticks ear tags of the farm's store for a record. */
export default defineScreen<Asked, { getDataList(start: string, count: number): unknown }>(view => {
  const { tbname = '', tbguid = '', chosed_err } = view.extras
  const ask = useAsk()
  const askForTags = useNewestAsk()
  let wanted: [start: string, count: number | string] = ['', 0]
  const query = reactive({ prefix: '', serial: '', count: '' as number | string })
  const tags = shallowRef<app.FarmEarTag[]>()
  const failed = ref(false)
  const handedIn = new Set(chosed_err ? chosed_err.split(',') : [])
  const ticked = shallowRef(handedIn)
  const tickedHere = (): string[] => (tags.value ?? []).map(tag => tag.eartag_no).filter(tag => ticked.value.has(tag))
  /** Tags that were handed in count until something is ticked, whether they are in the list or not. */
  const count = (): number => (ticked.value === handedIn ? handedIn.size : tickedHere().length)

  const loading = useRenewal(isAsked => loading(() => getTags(isAsked ? askForTags : askedQuietly(askForTags))))

  async function getTags(ask: Ask): Promise<boolean> {
    const states = ['shenbao_info', 'zheliao_form'].includes(tbname) ? '1,2' : '1'
    const found = await ask(app.GetLisEartag, [states, 1500, 1, ...wanted, tbname, tbguid, earTagKind.get() ?? ''], {
      wait: '',
    })
    failed.value = !found
    tags.value = found ?? tags.value
    return !!found
  }

  async function getDataList(start: string, count: number | string): Promise<void> {
    wanted = [start, count]
    await loading(async () => {
      const found = (await getTags(askForTags)) && tags.value
      if (!found) return false
      query.count = found.length || ''
      if (found[0]) query.serial = found[0].eartag_no.slice(7)
      return true
    })
  }

  async function start(): Promise<void> {
    void getDataList('', 0)
    query.prefix ||= await readPrefixOrDefault(ask)
  }

  view.functions({ getDataList })
  void start()

  function search(): void {
    const start = query.prefix + query.serial
    if (!query.serial) toast('请先输入起始耳标号')
    else if (!check_erno(start)) void alert('耳标号不合规范！', { button: '知道了' })
    else void getDataList(start, query.count || 0)
  }

  function tick(tag: string): void {
    const here = tickedHere()
    ticked.value = new Set(here.includes(tag) ? here.filter(other => other !== tag) : [...here, tag])
  }

  const allTicked = (): boolean => !!tags.value?.length && tickedHere().length === tags.value.length

  function tickAll(): void {
    ticked.value = new Set(allTicked() ? [] : tags.value?.map(tag => tag.eartag_no))
  }

  function confirm(): void {
    const chosen = tickedHere()
    // The last one can be taken back.
    const isEmptied = handedIn.size > 0 && ticked.value !== handedIn
    if (chosen.length || isEmptied) {
      callIn(view.opener, 'set_erno', chosen, chosen.length)
      view.close()
    } else toast('请先查询选择耳标')
  }

  const footer = () => [
    <Checkbox shape="square" modelValue={allTicked()} onUpdate:modelValue={tickAll}>
      全选
    </Checkbox>,
    <span class="ear-tags-chosen">选中：{count()}</span>,
    <Button type="primary" onClick={confirm}>
      确认
    </Button>,
  ]

  return () => (
    <Page title="选择耳标" v-slots={{ footer }}>
      <CellGroup inset>
        <Field
          required
          type="digit"
          autocomplete="off"
          maxlength={8}
          placeholder="后8位"
          labelWidth="10em"
          v-model={query.serial}
          v-slots={{ label: () => `起始耳标 ${query.prefix}` }}
        />
        <Field
          label="数量"
          labelWidth="2em"
          center
          v-slots={{
            input: () => <CountStepper v-model={query.count} allowEmpty defaultValue="" />,
            button: () => (
              <Button type="primary" plain size="small" onClick={search}>
                查询
              </Button>
            ),
          }}
        />
      </CellGroup>
      <CellGroup inset>
        <Cell
          title={`总条数：${tags.value?.length ?? 0}`}
          isLink
          value="入库耳标"
          onClick={() => view.open('pages/erbiao_luru_form')}
        />
        {tags.value?.map(tag => (
          <TagRow key={tag.eartag_no} tag={tag} ticked={ticked.value.has(tag.eartag_no)} tick={tick} />
        ))}
        {tags.value?.length === 0 && <Empty description="没有更多数据了" />}
        {!tags.value && failed.value && <Retry onRetry={start} />}
      </CellGroup>
    </Page>
  )
})

interface TagRowProps {
  tag: app.FarmEarTag
  ticked: boolean
  tick: (tag: string) => void
}

const TagRow: FunctionalComponent<TagRowProps> = ({ tag, ticked, tick }) => (
  <label class="ear-tag">
    <input type="checkbox" checked={ticked} onChange={() => tick(tag.eartag_no)} />
    <span>{tag.eartag_no}</span>
    <span>{EAR_TAG_STATES[tag.eartag_state]}</span>
  </label>
)
