import { Button } from 'vant'
import { defineComponent, onMounted, ref, watchEffect } from 'vue'
import { ChoiceField } from '#blocks/form'
import { alert, confirm, DialogFrame, toast, useView } from '#platform'
import { app, codeOf, type Envelope, getState, lookup, type Policy, setState, unlessDone, useAsk } from '#requests'
import { useAnimalKinds } from './useAnimalKinds'
import './frame.css'

const saving: Policy<Envelope> = {
  ...lookup,
  wait: '',
  isRefusal: unlessDone,
  refused: ({ status, msg }) => alert((codeOf(status) !== -1 && msg) || '操作失败，请重试'),
}

/** Has a farm say which animals it keeps, if it never has. Then the form begins anew; who doesn't say it leaves the form. */
export const AnimalKindPrompt = defineComponent(
  (props: { purpose: string }) => {
    const view = useView()
    const ask = useAsk()
    const kinds = useAnimalKinds()
    const shown = ref(false)
    const selected = ref('')

    watchEffect(() => {
      selected.value ||= kinds.entries[0]?.value ?? ''
    })
    view.onBack(() => shown.value)
    onMounted(async () => {
      if (getState().anm_fullname) return
      const question = `检查到动物类别未填写，请填写后再进行${props.purpose}。`
      shown.value = await confirm(question, { yes: '立即填写', no: '返回' })
      if (!shown.value) view.close()
    })

    async function save(): Promise<void> {
      const kind = kinds.entries.find(({ value }) => value === selected.value)
      if (!kind?.value || codeOf(kind.value) === 0) return toast('请选择动物种类')
      if (!(await ask(app.GetUpdateAnmtype, [kind.value], saving))) return
      toast('操作成功！')
      setState({ ...getState(), anm_name: kind.text, anm_fullname: `动物/${kind.text}` })
      view.reload()
    }

    const buttons = () => (
      <>
        <Button onClick={view.close}>取 消</Button>
        <Button type="primary" onClick={save}>
          确 定
        </Button>
      </>
    )

    return () => (
      <DialogFrame title="提示" show={shown.value} class="kind-prompt" v-slots={{ buttons }}>
        <ChoiceField v-model={selected.value} choices={kinds} label="动物种类：" labelAlign="top" required />
      </DialogFrame>
    )
  },
  { props: ['purpose'] },
)
