import { defineComponent } from 'vue'
import { areaIdOf, PickField, TapField, TextField, useChoices } from '#blocks/form'
import { storage, useView } from '#platform'
import { app, app_sy, areaLookup, aside, type PickerEntry } from '#requests'
import { pickSlaughterhouse } from '#subjects/declaration'
import { choose, type Trip } from './trip'

/** The place of each choice in its list. */
function placesOf([chosen, ...below]: PickerEntry[], entries: PickerEntry[] = []): number[] {
  const place = entries.findIndex(({ value }) => value === chosen?.value)
  return chosen ? [place, ...placesOf(below, entries[place]?.children)] : []
}

/** One line of text, which wraps where it is long. */
const address = { required: true, type: 'textarea', formatter: (text: string) => text.replaceAll('\n', '') } as const

/** Where the animals were inspected, where they start and where they go. */
export const RouteFields = defineComponent(
  ({ trip }: { trip: Trip }) => {
    const view = useView()
    const areas = useChoices(ask => ask(app_sy.GetAreaTreeCombo, [], areaLookup))
    const towns = useChoices(
      async ask => {
        const found = trip.jy_areaid ? await ask(app.GetTownList_clba, [trip.jy_areaid], aside) : []
        return found?.map(({ value, text }) => ({ value, text }))
      },
      () => trip.jy_areaid,
    )

    function chooseOrigin(path: PickerEntry[]): void {
      const jy_areaid = areaIdOf(path)
      if (jy_areaid !== trip.jy_areaid) Object.assign(trip, { jy_areaid, town: '', town_index: [] })
      trip.jy_full_index = placesOf(path, areas.entries)
    }

    function chooseDestination(path: PickerEntry[]): void {
      trip.daoda_areaid = areaIdOf(path)
      storage.set('$filterTZC_areaname', trip.area)
    }

    const chooseSlaughterhouse = (): unknown =>
      pickSlaughterhouse(view, { areaname: trip.area }, ({ et_name, des_guid }) =>
        Object.assign(trip, { slaughterhouse: et_name, des_guid }),
      )

    const area = { required: true, joint: ',', choices: areas }

    return () => (
      <>
        <PickField
          {...area}
          label="检疫地区："
          placeholder="产地检疫省、市、区"
          heading="选择检疫区域"
          v-model={trip.jy_full_area}
          onPick={chooseOrigin}
        />
        <PickField
          required
          label="乡镇："
          placeholder="产地检疫乡镇"
          heading="选择乡镇"
          choices={towns}
          v-model={trip.town}
          onPick={path => (trip.town_index = placesOf(path, towns.entries))}
        />
        <TextField {...address} label="启运地点：" placeholder="启运地点" v-model={trip.deliver_from} />
        <p class="trip-tip">
          {trip.endsAt === 'slaughterhouse'
            ? '提示：请点击选择屠宰场！'
            : '提示：为了减少偏移距离误判，到达地点请尽量填写完整、准确！'}
        </p>
        <PickField
          {...area}
          label="到达地点："
          placeholder="选择省 \ 市 \ 区"
          heading="选择到达地点"
          modelValue={trip.area}
          onUpdate:modelValue={names => choose(trip, { area: names })}
          onPick={chooseDestination}
        />
        {trip.endsAt === 'address' && (
          <TextField {...address} label="具体地址：" placeholder="填写具体地址" v-model={trip.address} />
        )}
        {trip.endsAt === 'slaughterhouse' && (
          <TapField
            required
            label="屠宰场："
            placeholder="点击选择屠宰场"
            modelValue={trip.slaughterhouse}
            onTap={chooseSlaughterhouse}
          />
        )}
      </>
    )
  },
  { props: ['trip'] },
)
