import { Icon } from 'vant'
import { defineComponent, ref, type VNodeChild } from 'vue'
import { TextButton } from '#blocks/page'
import type { Position } from '#blocks/phone'
import { PhotoStrip } from '#blocks/photos'
import { prompt } from '#platform'
import { codeOf } from '#requests'
import type { ItemBody } from './CheckItems'
import { type Entry, fails, hasFailed, NO, needsPhoto, takesPhotos, titleOf, YES } from './checkTable'
import { useItemActions } from './itemActions'
import { LONGEST_REMARK } from './joined'

const LONG = 100

/** The remark on an item. A long one that `folds` shows only its beginning until it is asked for. */
const Remark = defineComponent(
  (props: { text: string; folds: boolean }) => {
    const whole = ref(false)
    return () => {
      const text = `备注：${props.text}`
      const isLong = props.folds && text.length > LONG
      return (
        <div class="check-remark">
          <p class={{ 'check-remark-folded': isLong && !whole.value }}>{text}</p>
          {isLong && (
            <TextButton onClick={() => (whole.value = !whole.value)}>
              {whole.value ? '隐藏详情' : '查看详情'}
            </TextButton>
          )}
        </div>
      )
    }
  },
  { props: ['text', 'folds'] },
)

/** An item that is being answered. It is made of the browser's own controls, because a table has hundreds. */
export function useAnswerBody(position: Position): ItemBody {
  const actions = useItemActions(position)

  const typeInto = (entry: Entry) => (event: Event) => {
    entry.answer = (event.target as HTMLInputElement).value
  }

  async function addRemark(entry: Entry): Promise<void> {
    const question = { title: '添加备注', hint: '备注信息', held: entry.remark, longest: LONGEST_REMARK }
    entry.remark = (await prompt(titleOf(entry.item), question)) ?? entry.remark
  }

  const choice = (entry: Entry, answer: string, label: string): VNodeChild => (
    <label class={['check-choice', entry.answer === answer && (fails(entry) ? 'check-failed' : 'check-chosen')]}>
      <input
        type="radio"
        name={`item-${entry.item.check_item_id}`}
        checked={entry.answer === answer}
        onChange={() => (entry.answer = answer)}
      />
      {label}
      {needsPhoto(entry, answer) && <small>(需拍照)</small>}
    </label>
  )

  const inputs = {
    choice: (entry: Entry) => [choice(entry, YES, '是'), choice(entry, NO, '否')],
    text: (entry: Entry) => (
      <textarea
        autocomplete="off"
        rows={1}
        aria-label="内容"
        placeholder="请填写"
        maxlength={LONGEST_REMARK}
        value={entry.answer}
        onInput={typeInto(entry)}
      />
    ),
    score: (entry: Entry) => (
      <label class="check-score">
        得分：
        <input
          autocomplete="off"
          inputmode="decimal"
          placeholder="请填写得分"
          value={entry.answer}
          onInput={typeInto(entry)}
        />
        分
      </label>
    ),
  }

  const tool = (label: string, use: () => unknown): VNodeChild => (
    <button type="button" class="check-tool" onClick={use}>
      {label}
    </button>
  )

  return entry => {
    const { kind, item, remark, photos, stored } = entry
    if (!kind) return null
    return (
      <>
        <div class="check-answer">
          {inputs[kind](entry)}
          <span class="check-tools">
            {kind === 'choice' && codeOf(item.qr_scan) === 1 && tool('扫码', () => actions.scan(entry))}
            {takesPhotos(entry) && tool('拍照', () => actions.photograph(entry))}
            {kind !== 'text' && tool('备注', () => addRemark(entry))}
          </span>
        </div>
        {remark && <Remark text={remark} folds={kind === 'choice'} />}
        {takesPhotos(entry) && photos.length + stored.length > 0 && (
          <PhotoStrip
            taken={photos}
            stored={stored}
            onRemove={photo => actions.removePhoto(entry, photo)}
            onRemoveStored={photo => actions.removeStored(entry, photo)}
          />
        )}
      </>
    )
  }
}

const mark = (failed: boolean) => (
  <span class={['check-mark', { 'check-mark-failed': failed }]} role="img" aria-label={failed ? '不合格' : '合格'}>
    <Icon name={failed ? 'cross' : 'success'} />
  </span>
)

/** An item of an inspection that has been sent. */
export const resultBody: ItemBody = ({ kind, item, answer, remark, stored }) => (
  <>
    {kind === 'choice' && mark(hasFailed(item))}
    {kind === 'text' && <p class="check-remark">{answer}</p>}
    {kind === 'score' && <p>得分：{item.item_score}分</p>}
    {kind && remark && <Remark text={remark} folds={kind === 'choice'} />}
    {stored.length > 0 && <PhotoStrip stored={stored} />}
  </>
)
