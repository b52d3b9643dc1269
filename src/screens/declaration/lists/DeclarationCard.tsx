import { Icon } from 'vant'
import type { FunctionalComponent } from 'vue'
import { Ends, Label, Row } from '#blocks/list'
import { type app, codeOf } from '#requests'
import { kindColour, STATE_COLOURS } from './colours'
import './certificateTitle.css'

interface CertificateTitleProps {
  /** Its number, or why it was refused. */
  text?: string | null
  refused?: boolean
  /** 1 when it is linked with a filed pig transport. */
  linked?: number | null
}

export const CertificateTitle: FunctionalComponent<CertificateTitleProps> = ({ text, refused, linked }) => (
  <b class={['certificate-title', { linked: codeOf(linked) === 1 }]}>
    {refused ? <Icon name="warning-o" /> : <Label text="证" />} {text}
  </b>
)

interface CardProps {
  row: app.DeclarationRow
  open: () => void
  chosen?: boolean
  /** Stands in place of an owner who isn't known yet. */
  nobody?: string
  colours?: Record<string, string>
}

/** A declaration as officials and farmers find it in their lists. */
export const DeclarationCard = ({ row, open, chosen, nobody = '（待定）', colours = STATE_COLOURS }: CardProps) => (
  <Row
    class={!row.huozhu && 'row-nameless'}
    title={row.huozhu || nobody}
    state={{ text: row.state_name, colour: colours[row.state_name ?? ''] }}
    chosen={chosen}
    onOpen={open}
  >
    <span class="row-what">
      <Label text={row.zhonglei} colour={kindColour(row.zhonglei)} /> {countsOf(row)}{' '}
      {classOf(row) && <Label text={classOf(row)} />}
    </span>
    <span>{row.farmers}</span>
    <span>{row.address}</span>
    <Ends left={row.create_user} right={`${row.create_time ?? ''} 申报`} />
    {row.state_name === '已出证' && (
      <span class="row-ends">
        <CertificateTitle text={row.hege_no} linked={row.vuk_relate} />
        <span>{row.cz_time} 出证</span>
      </span>
    )}
  </Row>
)

const countsOf = ({ cdjy_cnt, cz_cnt, cz_cnt_ucz, zhonglei_unit }: app.DeclarationRow): string =>
  Number(cdjy_cnt) === 0
    ? '待定'
    : `申请${cdjy_cnt ?? 0}/检疫${cz_cnt ?? 0}/出证${cz_cnt_ucz ?? 0}${zhonglei_unit ?? ''}`

/** The class of the certificate, as far as it is known. */
export function classOf({ is_shengnei }: app.DeclarationRow): 'A' | 'B' | '' {
  const code = codeOf(is_shengnei)
  if (code === -1) return 'A'
  return code !== undefined && code >= 0 ? 'B' : ''
}
