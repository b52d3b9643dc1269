import { Icon } from 'vant'
import type { FunctionalComponent } from 'vue'
import { Label } from '#blocks/list'
import { codeOf } from '#requests'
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
