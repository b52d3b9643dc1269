import { Icon } from 'vant'
import { PhotoStrip } from '#blocks/photos'
import type { ItemBody } from './CheckItems'
import { hasFailed } from './checkTable'
import { Remark } from './Remark'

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
