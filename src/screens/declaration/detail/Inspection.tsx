import type { FunctionalComponent } from 'vue'
import { PhotoStrip } from '#blocks/photos'
import { AnsweredPhotos, RecordRows } from '#blocks/record'
import { type app, codeOf } from '#requests'
import { slots } from './declared'
import { agents, answers, coInspector, examined, isAtFarm, laboratory, papers, place, result } from './inspected'

/** Pictures of the clinical examination have blocks of their own. */
const HERD = 94
const SINGLE = 95

/** The block of pictures beside which the tests for lean-meat agents stand. */
const AGENTS = 42

interface InspectionProps {
  record: app.Declaration
  /** Whether the questions about the farm's papers are shown, and what was examined on the animals. */
  withPapers: boolean
  withAnimals: boolean
}

/** What an official found at the animals. */
export const Inspection: FunctionalComponent<InspectionProps> = ({ record, withPapers, withAnimals }) => {
  const photos = record.inspect_photos ?? []
  const picturesOf = (block: number) => photos.filter(({ file_id }) => codeOf(file_id) === block)
  return (
    <>
      {withPapers && <RecordRows title="查验材料与疫情调查" record={record} rows={answers(papers(record))} />}
      {withAnimals && !!record.inspect_check_list?.length && (
        <>
          <RecordRows title="临床检查：(1) 群体检查" record={record} rows={answers(examined(record, 'group'))} />
          <PhotoStrip stored={picturesOf(HERD)} />
          <RecordRows title="临床检查：(2) 个体检查" record={record} rows={answers(examined(record, 'single'))} />
          <PhotoStrip stored={picturesOf(SINGLE)} />
        </>
      )}
      <RecordRows title="实验室检测" record={record} rows={laboratory} />
      <RecordRows title="检查结果" record={record} rows={result} />
      <RecordRows title="附加信息" record={record} rows={place} />
      {isAtFarm(record) && (
        <AnsweredPhotos
          blocks={slots(record, 'cdjianyi')}
          photos={photos}
          beside={({ id }) => codeOf(id) === AGENTS && <RecordRows record={record} rows={agents} />}
        />
      )}
      <RecordRows record={record} rows={coInspector} />
    </>
  )
}
Inspection.props = ['record', 'withPapers', 'withAnimals']
