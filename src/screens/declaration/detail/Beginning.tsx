import type { FunctionalComponent } from 'vue'
import { AnsweredPhotos, RecordCard, RecordPart, RecordRows } from '#blocks/record'
import type { app } from '#requests'
import { type DeclarationRows, slots } from './declared'
import { HerdTest } from './HerdTest'

interface BeginningProps {
  record: app.Declaration
  declared: DeclarationRows
  accepted: DeclarationRows
}

/** What was declared and how it was accepted. Each reader has his own lines for both. */
export const Beginning: FunctionalComponent<BeginningProps> = ({ record, declared, accepted }) => (
  <>
    <RecordPart folds title="检疫申报资料">
      <RecordRows record={record} rows={declared} />
      <AnsweredPhotos blocks={slots(record, 'shenbao')} photos={record.photo_list ?? []} />
      <HerdTest record={record} />
    </RecordPart>
    {!!record.shouli_username && <RecordCard folds title="受理结果资料" record={record} rows={accepted} />}
  </>
)
