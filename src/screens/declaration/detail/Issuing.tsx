import type { FunctionalComponent } from 'vue'
import { AnsweredPhotos, RecordRows } from '#blocks/record'
import { link } from '#platform'
import { type app, codeOf } from '#requests'
import { type DeclarationRows, slots } from './declared'
import { certificateLink } from './links'
import { certified, isIssued, issuer } from './results'

const DESIGNATED = 3

const passagesOf = ({ tjd_info }: app.Declaration): string =>
  (tjd_info ?? [])
    .filter(({ gljcz_type }) => codeOf(gljcz_type) === DESIGNATED)
    .map(({ gljcz_name }) => gljcz_name)
    .join('\n')

const route: DeclarationRows = [
  { label: '途径指定通道', value: passagesOf, when: ({ tjd_info }) => tjd_info?.length },
  {
    label: '路线',
    value: ({ tjd_info }) => tjd_info?.map(({ gljcz_name }) => gljcz_name).join(' → '),
    when: ({ tjd_info }) => tjd_info?.length,
    open: one => link('pages/clba_ghlx', { reuse: true, extras: { detail: JSON.stringify(one) } }),
  },
]

/** The decision on the certificate as officials see it: with the ways to its trip and its route. */
export const Issuing: FunctionalComponent<{ record: app.Declaration; title?: string }> = ({ record, title }) => (
  <>
    <RecordRows title={title} record={record} rows={certified(certificateLink)} />
    <AnsweredPhotos
      title={isIssued(record) ? '出证照片' : undefined}
      blocks={slots(record, 'chuzheng')}
      photos={record.cz_photos ?? []}
    />
    <RecordRows record={record} rows={[...route, ...issuer]} />
  </>
)
