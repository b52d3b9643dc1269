import dayjs from 'dayjs'
import { defineComponent, type FunctionalComponent, watch } from 'vue'
import { Ends, Label } from '#blocks/list'
import { useView, type View } from '#platform'
import { app, codeOf } from '#requests'
import { LinkedRecords, useLinkedRecords } from '#subjects/certificates'
import { kindColour, ProcessedDeclaration, STATE_COLOURS } from '#subjects/declaration'
import type { Opened, StepProps } from './step'

/** Whose animals, how many, and how far they have come. */
const Heading: FunctionalComponent<{ record: app.Declaration }> = ({ record: one }) => (
  <header class="card row">
    <span class="row-head">
      <strong>{one.huozhu || '（待定）'}</strong>
      <Label text={one.audit_state_name} colour={STATE_COLOURS[one.audit_state_name ?? '']} />
    </span>
    <span class="row-what">
      <Label text={one.cp_type_name_abb} colour={kindColour(one.cp_type_name_abb)} />{' '}
      <span class="record-warning">
        {Number(one.shenqing_cnt) ? `${one.shenqing_cnt} ${one.shenbao_unit ?? ''}` : '待定'}
      </span>
    </span>
    <Ends left={one.create_user} right={one.create_time && dayjs(one.create_time).format('YYYY-MM-DD HH:mm')} />
    <span>{one.cp_address}</span>
  </header>
)

/** All that has happened to a declaration, and to its animals since they got their certificate. */
export const DeclarationSoFar = defineComponent(
  (props: StepProps) => {
    const view = useView() as View<Opened>
    const isCertified = (): boolean => codeOf(props.record.audit_state) === app.DECLARATION_STATE.certified
    const linked = useLinkedRecords()
    watch(
      () => props.record,
      ({ hege_no, stz_guid }) => isCertified() && hege_no && linked.load(hege_no, { withTrip: !!stz_guid }),
      { immediate: true },
    )

    return () => [
      <Heading record={props.record} />,
      <ProcessedDeclaration view={view} record={props.record} />,
      isCertified() && <LinkedRecords from={linked} trackDetail={props.record} />,
    ]
  },
  { props: ['record'] },
)
