import { ref, shallowRef, watch } from 'vue'
import { type ListFunctions, ListPage } from '#blocks/list'
import { Sheet } from '#blocks/page'
import { defineScreen, type NoExtras } from '#platform'
import { app_fyym, unanswered } from '#requests'
import { ANSWERS } from '../stock/states'
import { useDecision } from '../stock/useDecision'
import { deliveryRow, useDeliveries, vaccineText } from './deliveries'

type Delivery = app_fyym.VaccineDelivery & { id: string }

/** A farm with a vet-drug account books nothing: it accepts a vaccine or refuses it. */
export default defineScreen<NoExtras, ListFunctions>(() => {
  const list = useDeliveries(app_fyym.GetYzhForWait)
  const chosen = shallowRef<Delivery>()
  const deciding = ref(false)

  const decision = useDecision({
    answers: () => ANSWERS.receive,
    async send(ask, { passed, reason }) {
      const id = chosen.value?.id ?? ''
      return passed ? ask(app_fyym.AccpetYzh, [id]) : ask(app_fyym.RefuseAccpetYzh, [id, reason])
    },
    reload() {
      deciding.value = false
      void list.refresh()
    },
  })

  // Whether the vaccine still waits is read in the list, which comes anew by itself.
  watch(unanswered, () => {
    deciding.value = false
  })

  function choose(delivery: Delivery): void {
    if (delivery.id !== chosen.value?.id) decision.reset()
    chosen.value = delivery
    deciding.value = true
  }

  return () => (
    <>
      <ListPage
        list={list}
        search="输入出库单位或疫苗名称查询"
        empty="暂无待接收的疫苗"
        row={delivery => deliveryRow(delivery, vaccineText(delivery), () => choose(delivery))}
      />
      <Sheet v-model:show={deciding.value}>
        <section class="stock-sheet" aria-label="疫苗接收">
          <h2>{chosen.value && vaccineText(chosen.value)}</h2>
          {decision.fields()}
          {decision.button()}
        </section>
      </Sheet>
    </>
  )
})
