import { dayOf } from '#blocks/dates'
import { Ends, type ListState, PAGE_SIZE, Row, TONES, usePagedList } from '#blocks/list'
import type { Link } from '#platform'
import type { app_fyym, Envelope, Operation, RequestResult } from '#requests'

type Waiting<Sent> = Operation<
  [size: number, page: number, text?: string],
  RequestResult<Envelope<app_fyym.Page<Sent>>>
>

/** What has been sent to the user's farm, and waits for it. */
export const useDeliveries = <Sent,>(waiting: Waiting<Sent>): ListState<Sent> =>
  usePagedList({
    load: (ask, page, text) => ask(waiting, [PAGE_SIZE, page, text]),
    rows: reply => reply.result?.data ?? [],
  })

export const deliveryRow = (delivery: app_fyym.Delivery, what: string, open: Link | (() => unknown)) => (
  <Row title={delivery.OutEnterName} what={what} state={{ text: '待接收', colour: TONES.amber }} onOpen={open}>
    <Ends left={delivery.OutNo} right={dayOf(delivery.OutDate)} />
  </Row>
)

export const vaccineText = ({ illname, OutQty, Unit }: app_fyym.VaccineDelivery): string =>
  `${illname} ${OutQty ?? ''}${Unit}`
