import { defineComponent } from 'vue'
import { PlateField, TextField, useChoices } from '#blocks/form'
import { useView } from '#platform'
import { app_truck, switchOf } from '#requests'
import { pickVehicle } from '#subjects/vehicles'
import { type Completion, NO_VEHICLE } from './completion'

const LABEL = '运载工具牌号'

/** The vehicle. Where a province registers those that carry pigs, it is picked from them and brings its filing number. */
export const VehicleFields = defineComponent(
  (props: { animal: string; completion: Completion; filed: boolean }) => {
    const view = useView()
    const byProvince = switchOf('SBTRUCK_CHOOSE') === 1
    const fill = (values: Partial<Completion>): unknown => Object.assign(props.completion, values)

    const registers = useChoices(async ask => {
      const areas = byProvince ? await ask(app_truck.GetTruckChooseArea, []) : []
      return areas?.map(({ area_name, server_addr }) => ({ text: area_name, value: server_addr }))
    })
    const registerOf = (province: string) =>
      props.animal === '猪' ? registers.entries.find(({ text }) => text === province) : undefined

    const pickFrom = (server: string) => (): unknown =>
      pickVehicle(view, { server, pname_abb: props.completion.jc }, ({ check_name, check_id, check_num }) =>
        fill({ truck_no: check_name, truck_guid: check_id, truck_num: check_num ?? '' }),
      )

    /** A pasted plate may be of another province. */
    function type(truck_no: string): void {
      const jc = truck_no[0] ?? props.completion.jc
      fill(registerOf(jc) ? { jc, ...NO_VEHICLE } : { jc, truck_no, truck_guid: '' })
    }

    return () => {
      const { completion } = props
      const register = registerOf(completion.jc)
      return [
        byProvince ? (
          <PlateField
            label={LABEL}
            placeholder={register ? '点击选择车牌号' : '点击填写车牌号'}
            required
            pick={register && pickFrom(register.value)}
            modelValue={completion.truck_no || completion.jc}
            onUpdate:modelValue={type}
            onProvince={jc => fill({ jc, ...NO_VEHICLE })}
          />
        ) : (
          <TextField
            label={LABEL}
            placeholder={LABEL}
            required
            formatter={text => text.trim().toUpperCase()}
            v-model={completion.truck_no}
          />
        ),
        props.filed && (
          <TextField
            label="备案证号"
            placeholder="备案证号"
            required
            readonly={!!register}
            v-model={completion.truck_num}
          />
        ),
      ]
    }
  },
  { props: ['animal', 'completion', 'filed'] },
)
