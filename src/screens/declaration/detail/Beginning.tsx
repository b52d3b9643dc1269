import type { FunctionalComponent } from 'vue'
import { TextButton } from '#blocks/page'
import { openDocument } from '#blocks/phone'
import { AnsweredPhotos, RecordCard, RecordPart, RecordRows, Signed } from '#blocks/record'
import { type app, codeOf } from '#requests'
import { type DeclarationRow, slots } from './declared'

const REPORT = 0
const SIGNATURE = 1001

const documents = ({ sample_photos }: app.Declaration, kind: number) =>
  (sample_photos ?? []).filter(({ file_id }) => codeOf(file_id) === kind)

const tested: DeclarationRow[] = [
  { label: '群体数量', value: ({ group_cnt }) => `${group_cnt ?? ''} 头` },
  { label: '抽检数量', value: ({ jiance_num }) => `${jiance_num ?? ''}（头/份）` },
  { label: '抽检耳标', value: 'fzzw_ernos' },
  { label: '检测日期', value: 'jianyi_date' },
  {
    label: '采样类型',
    value: ({ caiyang_leixing, caiyang_leixing2 }) => [caiyang_leixing, caiyang_leixing2].filter(Boolean).join(' '),
  },
  { label: '检测单位', value: 'jiance_organ_name' },
  {
    label: '检测报告',
    value: one =>
      documents(one, REPORT).map(({ file_path, file_remark }) => (
        <TextButton key={file_path} onClick={() => openDocument(file_path)}>
          下载 {file_remark}
        </TextButton>
      )),
  },
]

const reviewed: DeclarationRow[] = [
  {
    label: '审核人签字',
    value: one => documents(one, SIGNATURE).map(({ file_path }) => <Signed key={file_path} path={file_path} />),
  },
]

/** The test that proves piglets and breeding pigs free of swine fever before they travel. */
const HerdTest: FunctionalComponent<{ record: app.Declaration }> = ({ record }) =>
  record.fzzw_sysno ? (
    <>
      <RecordRows title="仔猪种猪调运非洲猪瘟检测" record={record} rows={tested} />
      <AnsweredPhotos blocks={slots(record, 'fwcy')} photos={record.sample_photos ?? []} />
      <RecordRows record={record} rows={reviewed} />
    </>
  ) : null

interface BeginningProps {
  record: app.Declaration
  declared: DeclarationRow[]
  accepted: DeclarationRow[]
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
