import { Icon } from 'vant'
import { defineComponent, ref, watch } from 'vue'
import { toast } from '#platform'
import { app_truck, codeOf, hasPrivilege, useAsk } from '#requests'
import { briefly } from './units'
import type { Vehicle } from './vehicle'

/** The star with which an official keeps a vehicle at hand. */
export const CollectionMark = defineComponent(
  (props: { vehicle: Vehicle }) => {
    const ask = useAsk()
    const collected = ref(false)
    watch(
      () => props.vehicle,
      ({ is_collection }) => (collected.value = codeOf(is_collection) === 1),
      { immediate: true },
    )

    async function toggle(): Promise<void> {
      const adds = !collected.value
      if (!(await ask(app_truck.GetAddTruckCollection, [props.vehicle.truck_guid, adds ? 'add' : 'del'], briefly)))
        return
      collected.value = adds
      toast(adds ? '收藏成功！' : '取消收藏成功！')
    }

    return () =>
      hasPrivilege('truck_collection') && (
        <button type="button" class="vehicle-icon" aria-label="收藏" aria-pressed={collected.value} onClick={toggle}>
          <Icon name={collected.value ? 'star' : 'star-o'} />
        </button>
      )
  },
  { props: ['vehicle'] },
)
