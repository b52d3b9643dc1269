import { Button, CellGroup } from 'vant'
import {
  asCertificateNumber,
  CERTIFICATE_LENGTHS,
  type Choices,
  LONGEST_CERTIFICATE,
  NoteField,
  ShownField,
  TextField,
} from '#blocks/form'
import { TextButton } from '#blocks/page'
import { chooseOne, toast, waitFor } from '#platform'
import type { EntryRecord } from './record'
import type { NumberMode } from './roles'
import { upTo } from './upTo'
import type { Certificate } from './useCertificate'

const HINTS: Record<NumberMode, string> = {
  choice: '请选择非洲猪瘟自检记录',
  search: '输入证号后检索',
  scan: '扫描，或输入证号后解析',
  plain: CERTIFICATE_LENGTHS,
}

const action = (text: string, run: () => unknown) => (
  <Button type="primary" plain onClick={run}>
    {text}
  </Button>
)

interface CertificateFieldsProps {
  record: EntryRecord
  certificate: Certificate
  mode: NumberMode
  owners: Choices
}

export function CertificateFields({ record, certificate, mode, owners }: CertificateFieldsProps) {
  async function chooseOwner(): Promise<void> {
    if (!owners.entries.length && owners.load) await waitFor(owners.load())
    const { entries, none } = owners
    if (!entries.length) return void (none && toast('暂无可选货主！'))
    const chosen = await chooseOne(entries, ({ value, text }) => `${value}（${text}）`, '选择货主')
    if (chosen) Object.assign(record, { owner: chosen.value, origin_from: chosen.text })
  }
  const ownerButton = () => (
    <TextButton aria-label="选择货主" onClick={chooseOwner}>
      选择
    </TextButton>
  )
  return (
    <CellGroup inset>
      <TextField
        label="检疫证号"
        placeholder={HINTS[mode]}
        required
        inputmode="numeric"
        formatter={text => upTo(LONGEST_CERTIFICATE, `检疫证号应是${CERTIFICATE_LENGTHS}`, asCertificateNumber(text))}
        v-model={record.quarantine_no}
        readonly={mode === 'choice'}
      />
      {mode !== 'plain' && (
        <div class="field-actions">
          {mode === 'choice' && action('选择自检记录', certificate.choose)}
          {mode === 'search' && action('检索', certificate.search)}
          {mode === 'scan' && [action('扫描检疫证', certificate.scan), action('按证号解析', certificate.parse)]}
        </div>
      )}
      {certificate.earTags.value && <ShownField label="耳标号" value={certificate.earTags.value} />}
      <TextField
        v-model={record.owner}
        label="货主姓名"
        placeholder="请输入"
        required
        v-slots={mode === 'choice' ? {} : { button: ownerButton }}
      />
      <NoteField v-model={record.origin_from} label="生猪来源" placeholder="请输入" required />
    </CellGroup>
  )
}
