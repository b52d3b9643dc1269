import { Button, Field } from 'vant'
import { defineComponent, ref } from 'vue'
import { DialogFrame, toast, useView } from '#platform'
import { app, awaited, getState, silently, unlessDone, updateSettings, useAsk } from '#requests'
import { briefly } from '../record/units'
import { labelOf } from '../record/vehicle'

const KEY = 'TRUCK_RECORDER'

/** An area that hasn't named its filing authority can't audit: the official names it, or leaves the screen. */
export const RecorderDialog = defineComponent({
  emits: { filled: (_recorder: string) => true },
  setup(_, { emit }) {
    const view = useView()
    const ask = useAsk()
    const { area_id } = getState()
    const open = ref(false)
    const typed = ref('')

    // This reply says yes when the value is missing.
    const policy = { ...awaited, isRefusal: unlessDone, refused: silently }
    void ask(app.GetCheckParam, [area_id, KEY], policy).then(isMissing => (open.value = !!isMissing))

    async function fill(): Promise<void> {
      const recorder = typed.value.trim()
      if (!recorder) return toast('请填写备案机关！')
      if (!(await ask(app.GetFillParam, [area_id, KEY, recorder], briefly))) return
      updateSettings(KEY, recorder)
      emit('filled', recorder)
      open.value = false
    }

    view.onBack(() => open.value && view.close())

    const buttons = () => (
      <Button type="primary" onClick={fill}>
        确 定
      </Button>
    )

    return () => (
      <DialogFrame title="提示" show={open.value} class="vehicle-recorder" v-slots={{ buttons }}>
        <p class="dialog-text">检测到该地区备案机关未填写，请补充完整！</p>
        <Field autocomplete="off" v-model={typed.value} label={labelOf('recorder')} placeholder="请填写" required />
      </DialogFrame>
    )
  },
})
