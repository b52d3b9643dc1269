import { defineComponent, watch } from 'vue'
import { useView, type View } from '#platform'
import { app, codeOf } from '#requests'
import { LinkedRecords, useLinkedRecords } from '#subjects/certificates'
import { ProcessedDeclaration } from '#subjects/declaration'
import { Heading } from './Heading'
import type { Opened, StepProps } from './step'

/** All that has happened to a declaration, and to its animals since they got their certificate. */
export const DeclarationSoFar = defineComponent(
  (props: Pick<StepProps, 'record'>) => {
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
