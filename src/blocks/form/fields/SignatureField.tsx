import { defineComponent, type PropType } from 'vue'
import { now } from '#blocks/dates'
import { findPlace } from '#blocks/phone'
import { takeSignature } from '#blocks/pickers'
import { type Fix, runtime, useView } from '#platform'
import type { GivenSignature as Signature } from '#requests'
import { TextField } from './fields'

export type { Signature }

export const noSignature = (): Signature => ({ image: '', time: '', longitude: '', latitude: '' })

export const SignatureField = defineComponent({
  props: {
    modelValue: { type: Object as PropType<Signature>, default: noSignature },
    label: { type: String, required: true },
    required: Boolean,
    whenMissing: String,
    /** Where the signing person stands. */
    position: { type: Object as PropType<Fix>, required: true },
  },
  emits: { 'update:modelValue': (_signature: Signature) => true },
  setup(props, { emit }) {
    const view = useView()
    const sign = (): unknown =>
      takeSignature(view, props.label, async ({ imgdata, sign_time }) => {
        const signed = { image: imgdata, time: sign_time ?? now() }
        const put = ({ longitude, latitude }: Fix) => emit('update:modelValue', { ...signed, longitude, latitude })
        put(props.position)
        void runtime.lockPortrait()
        // A phone that was asked only just before hasn't told it yet.
        if (Number(props.position.longitude)) return
        await findPlace()
        put(props.position)
      })

    return () => (
      <TextField
        label={props.label}
        required={props.required}
        whenMissing={props.whenMissing}
        modelValue={props.modelValue.image && '已签'}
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
