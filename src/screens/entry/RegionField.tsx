import { defineComponent, type PropType } from 'vue'
import { TapField } from '#blocks/form'
import { chooseOne } from '#platform'
import { app, areaLookup, findServer, useAsk } from '#requests'
import { keepRegion, type Region } from './region'

/** The choice of the region, where an edition serves several. */
export const RegionField = defineComponent({
  props: { region: { type: Object as PropType<Region>, required: true } },
  setup({ region }) {
    const ask = useAsk()

    async function choose(): Promise<void> {
      const regions = await ask(app.GetVukArea, [], { wait: '', ...areaLookup })
      const chosen = regions && (await chooseOne(regions, ({ text }) => text, '请选择省份'))
      if (!chosen) return
      Object.assign(region, { area_id: chosen.value, area_name: chosen.text })
      keepRegion(region)
      await findServer(region.area_id)
    }

    return () => <TapField label="省份" placeholder="请选择省份" modelValue={region.area_name} onTap={choose} />
  },
})
