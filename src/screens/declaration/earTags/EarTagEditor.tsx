import { Button, Cell, CellGroup, Field, Radio, RadioGroup } from 'vant'
import { onMounted, reactive, shallowRef } from 'vue'
import { prefixProblem, readPrefix } from '#blocks/earTags'
import { useUnsent } from '#blocks/form'
import { Page } from '#blocks/page'
import { alert, callIn, confirm, defineScreen } from '#platform'
import { useAsk } from '#requests'
import './earTags.css'
import { countOf, type Run, smarthebing, textOf, threeDigits, transferErno } from './runs'

/** Composes the ear tags of a declaration: single ones and runs of consecutive ones. */
export default defineScreen<{ ernos_list?: string }>(view => {
  const ask = useAsk()
  const { runs, unreadable } = transferErno(view.extras.ernos_list ?? '')
  const ernos_list = shallowRef(smarthebing(runs))
  const others = shallowRef(unreadable)
  const entry = reactive({ isRange: false, prefix: '', middle: '', first: '', last: '' })
  useUnsent(reactive({ ernos_list, others }))

  onMounted(async () => {
    const prefix = await readPrefix(ask)
    entry.prefix ||= prefix
  })

  function submitErnos(): void {
    const { isRange, prefix, middle, first, last } = entry
    const problems = [
      prefixProblem(prefix),
      middle.length !== 5 && '请正确的填写耳标中5位！',
      first.length !== 3 && `请正确的填写耳标后3位！${isRange ? '（起）' : ''}`,
      isRange && last.length !== 3 && '请正确的填写耳标后3位！（止）',
    ].filter(Boolean)
    if (problems.length) {
      void alert(problems.map(problem => `*${problem}`).join('\n'), { title: '' })
      return
    }
    const run = { block: prefix + middle, first: Number(first), last: Number(isRange ? last : first) }
    ernos_list.value = smarthebing([...ernos_list.value, run])
    Object.assign(entry, { isRange: false, middle: '', first: '', last: '' })
  }

  function remove(run: Run): void {
    ernos_list.value = ernos_list.value.filter(other => other !== run)
  }

  /** Takes a run back into the entry, to be corrected and added again. */
  function handleEdit(run: Run): void {
    remove(run)
    const isRange = run.last > run.first
    Object.assign(entry, {
      isRange,
      prefix: run.block.slice(0, 7),
      middle: run.block.slice(7),
      first: threeDigits(run.first),
      last: isRange ? threeDigits(run.last) : '',
    })
  }

  const isSure = (): Promise<boolean> => confirm('是否确认删除此条耳标', { title: '确认！' })

  async function handleDelete(run: Run): Promise<void> {
    if (await isSure()) remove(run)
  }

  async function deleteOther(text: string): Promise<void> {
    if (await isSure()) others.value = others.value.filter(other => other !== text)
  }

  function tijiao(): void {
    callIn(view.opener, 'fillErbiao', [...ernos_list.value.map(textOf), ...others.value].join(';'))
    view.close()
  }

  const digits = (field: 'prefix' | 'middle' | 'first' | 'last', label: string, maxlength: number) => (
    <Field v-model={entry[field]} label={label} placeholder={`${maxlength}位数字`} type="digit" maxlength={maxlength} />
  )

  return () => (
    <Page
      title="耳标编辑器"
      v-slots={{
        footer: () => (
          <Button type="primary" onClick={tijiao}>
            确定
          </Button>
        ),
      }}
    >
      <CellGroup inset>
        <Field
          v-slots={{
            input: () => (
              <RadioGroup v-model={entry.isRange} direction="horizontal">
                <Radio name={false}>单个耳标</Radio>
                <Radio name={true}>连续耳标</Radio>
              </RadioGroup>
            ),
          }}
        />
        {digits('prefix', '耳标前7位', 7)}
        {digits('middle', '耳标中5位', 5)}
        {digits('first', entry.isRange ? '耳标后3位（起）' : '耳标后3位', 3)}
        {entry.isRange && digits('last', '耳标后3位（止）', 3)}
        <Cell>
          <Button type="primary" plain block onClick={submitErnos}>
            添加
          </Button>
        </Cell>
      </CellGroup>
      <CellGroup inset title={`共 ${countOf(ernos_list.value)} 个耳标`}>
        {ernos_list.value.map(run => (
          <Cell key={textOf(run)} class="ear-tag-run" title={textOf(run)} label={`${countOf([run])} 个`}>
            <Button size="small" onClick={() => handleEdit(run)}>
              修改
            </Button>
            <Button size="small" onClick={() => handleDelete(run)}>
              删除
            </Button>
          </Cell>
        ))}
        {others.value.map(text => (
          <Cell key={text} class="ear-tag-run" title={text} label="无法识别">
            <Button size="small" onClick={() => deleteOther(text)}>
              删除
            </Button>
          </Cell>
        ))}
      </CellGroup>
    </Page>
  )
})
