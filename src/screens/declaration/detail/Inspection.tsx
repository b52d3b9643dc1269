import type { FunctionalComponent } from 'vue'
import { PhotoStrip } from '#blocks/photos'
import { AnsweredPhotos, type RecordRow, RecordRows } from '#blocks/record'
import { type app, codeOf } from '#requests'
import { slots } from './declared'
import { AGENTS_BLOCK, agents, answers, examined, HERD_BLOCK, isAtFarm, papers, SINGLE_BLOCK } from './inspected'

// What an official found at the animals, in the pieces from which screens put it together.

type Piece = FunctionalComponent<{ record: app.Declaration }>

export const Papers: Piece = ({ record }) => (
  <RecordRows title="查验材料与疫情调查" record={record} rows={answers(papers(record))} />
)

export const Examination: Piece = ({ record }) => {
  if (!record.inspect_check_list) return null
  // They are taken also where nothing is asked.
  const photos = (label: string, block: number): RecordRow<object>[] => {
    const stored = (record.inspect_photos ?? []).filter(({ file_id }) => codeOf(file_id) === block)
    return stored.length ? [{ label, value: () => <PhotoStrip stored={stored} /> }] : []
  }
  const herd = [...answers(examined(record, 'group')), ...photos('群体照片', HERD_BLOCK)]
  const single = [...answers(examined(record, 'single')), ...photos('个体照片', SINGLE_BLOCK)]
  return (
    <>
      <RecordRows title="临床检查：(1) 群体检查" record={record} rows={herd} />
      <RecordRows title="临床检查：(2) 个体检查" record={record} rows={single} />
    </>
  )
}

/** These are taken only at the farm. */
export const InspectionPhotos: Piece = ({ record }) =>
  isAtFarm(record) ? (
    <AnsweredPhotos
      blocks={slots(record, 'cdjianyi')}
      photos={record.inspect_photos ?? []}
      beside={({ id }) => codeOf(id) === AGENTS_BLOCK && <RecordRows record={record} rows={agents} />}
    />
  ) : null
