import { Button, Cell, CellGroup, Field, Radio, RadioGroup } from 'vant'
import { computed, onMounted, reactive, shallowRef } from 'vue'
import { prefixProblem, readPrefix } from '#blocks/earTags'
import { useLeavingQuestion } from '#blocks/form'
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
  let takenOut = ''
  /** The prefix alone says nothing: it stands there from the start. */
  const typed = computed(() => entry.middle + entry.first + (entry.isRange ? entry.last : ''))
  useLeavingQuestion(reactive({ ernos_list, others, typed }))

  onMounted(async () => {
    const prefix = await readPrefix(ask)
    entry.prefix ||= prefix
  })

  /** Puts the entry into the list, or says why it can't be. */
  function submitErnos(): boolean {
    const { isRange, prefix, middle, first, last } = entry
    const problems = [
      prefixProblem(prefix),
      middle.length !== 5 && '请正确的填写耳标中5位！',
      first.length !== 3 && `请正确的填写耳标后3位！${isRange ? '（起）' : ''}`,
      isRange && last.length !== 3 && '请正确的填写耳标后3位！（止）',
      isRange && last.length === 3 && Number(last) < Number(first) && '耳标后3位（止）不能小于（起）！',
    ].filter(Boolean)
    const run = { block: prefix + middle, first: Number(first), last: Number(isRange ? last : first) }
    // One that was taken out and not changed goes back, whatever is wrong with it.
    if (problems.length && textOf(run) !== takenOut) {
      void alert(problems.map(problem => `*${problem}`).join('\n'), { title: '' })
      return false
    }
    ernos_list.value = smarthebing([...ernos_list.value, run])
    Object.assign(entry, { isRange: false, middle: '', first: '', last: '' })
    return true
  }

  /** What was typed, or taken out to be corrected, and not added again is meant all the same. */
  const isSettled = (): boolean => !typed.value || submitErnos()

  /** Takes a run back into the entry, to be corrected and added again. What stood there may have become a part of it. */
  function handleEdit({ block, first }: Run): void {
    if (!isSettled()) return
    const run = ernos_list.value.find(one => one.block === block && one.first <= first && first <= one.last)
    if (!run) return
    ernos_list.value = ernos_list.value.filter(other => other !== run)
    takenOut = textOf(run)
    const isRange = run.last > run.first
    Object.assign(entry, {
      isRange,
      prefix: run.block.slice(0, 7),
      middle: run.block.slice(7),
      first: threeDigits(run.first),
      last: isRange ? threeDigits(run.last) : '',
    })
  }

  async function handleDelete(text: string): Promise<void> {
    if (!(await confirm('是否确认删除此条耳标', { title: '确认！', about: text }))) return
    ernos_list.value = ernos_list.value.filter(run => textOf(run) !== text)
    others.value = others.value.filter(other => other !== text)
  }

  function tijiao(): void {
    if (!isSettled()) return
    callIn(view.opener, 'fillErbiao', [...ernos_list.value.map(textOf), ...others.value].join(';'))
    view.close()
  }

  const digits = (field: 'prefix' | 'middle' | 'first' | 'last', label: string, maxlength: number) => (
    <Field
      autocomplete="off"
      v-model={entry[field]}
      label={label}
      placeholder={`${maxlength}位数字`}
      type="digit"
      maxlength={maxlength}
    />
  )

  const kinds = () => (
    <RadioGroup v-model={entry.isRange} direction="horizontal">
      <Radio name={false}>单个耳标</Radio>
      <Radio name={true}>连续耳标</Radio>
    </RadioGroup>
  )
  const footer = () => (
    <Button type="primary" onClick={tijiao}>
      确定
    </Button>
  )

  const line = (text: string, label: string, edit?: () => void) => (
    <Cell key={text} class="ear-tag-run" title={text} label={label}>
      {edit && (
        <Button size="small" onClick={edit}>
          修改
        </Button>
      )}
      <Button size="small" onClick={() => handleDelete(text)}>
        删除
      </Button>
    </Cell>
  )

  return () => (
    <Page title="耳标编辑器" v-slots={{ footer }}>
      <CellGroup inset>
        <Field v-slots={{ input: kinds }} />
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
        {ernos_list.value.map(run => line(textOf(run), `${countOf([run])} 个`, () => handleEdit(run)))}
        {others.value.map(text => line(text, '无法识别'))}
      </CellGroup>
    </Page>
  )
})
