import { Field } from 'vant'
import { defineComponent, onUnmounted, type PropType, useId } from 'vue'
import { now } from '#blocks/dates'
import { type Fix, runtime, storage, useView, type View } from '#platform'
import './form.css'

/** A signature, with when and where it was given. */
export interface Signature {
  image: string
  time: string
  longitude: string
  latitude: string
}

export const noSignature = (): Signature => ({ image: '', time: '', longitude: '', latitude: '' })

/** The signature pad answers the view that opened it, and says for which field. */
const fieldsOf = new WeakMap<View, Map<string, (answer: string) => void>>()

export const SignatureField = defineComponent({
  props: {
    modelValue: { type: Object as PropType<Signature>, required: true },
    label: { type: String, required: true },
    required: Boolean,
    /** Where the signing person stands. */
    position: { type: Object as PropType<Fix>, required: true },
  },
  emits: { 'update:modelValue': (_signature: Signature) => true },
  setup(props, { emit }) {
    const view = useView()
    const field = useId()
    const fields = fieldsOf.get(view) ?? new Map<string, (answer: string) => void>()
    fieldsOf.set(view, fields)
    fields.set(field, answer => {
      const { imgdata, sign_time } = JSON.parse(answer) as { imgdata: string; sign_time?: string }
      const { longitude, latitude } = props.position
      emit('update:modelValue', { image: imgdata, time: sign_time ?? now(), longitude, latitude })
      void runtime.lockPortrait()
    })
    view.functions({ set_qm: (area: string, answer: string) => fields.get(area)?.(answer) })
    onUnmounted(() => fields.delete(field))

    const sign = (): unknown =>
      view.open(storage.get('$Kestrav_qinmingPage') || 'maobi', { extras: { area_elem: field, title: props.label } })

    return () => (
      <Field
        label={props.label}
        required={props.required}
        class="signature"
        isLink
        clickable
        onClick={sign}
        v-slots={{
          input: () =>
            props.modelValue.image ? (
              <img class="signature-image" src={props.modelValue.image} alt={`${props.label}：已签`} />
            ) : (
              <span class="signature-empty">点击签名</span>
            ),
        }}
      />
    )
  },
})
