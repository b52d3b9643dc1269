import { CellGroup } from 'vant'
import { ChoiceField, codedChoices, FormPage, offerRemoval } from '#blocks/form'
import { call, confirm, defineScreen } from '#platform'
import { app, asText, type Code, codeOf, quietly } from '#requests'
import { useStateRecord } from './useStateRecord'

const STATES = codedChoices([1, '正常养殖'], [0, '停养'])

/** A counterpart has stopped keeping animals, or begun again. */
export default defineScreen<{ cpguid: string; cpstate?: Code | null; cpname?: string }>(view => {
  const { cpguid, cpstate, cpname } = view.extras
  const { record, form, photos } = useStateRecord(cpguid, codeOf(cpstate) === 1 ? '0' : '1', {
    about: cpname,
    // A colleague may have switched it meanwhile, or he himself before he lost the answer.
    async prepare(ask) {
      const now = await ask(app.gettaskdetail_0228, [cpguid, 'tobe_doing', ''], quietly)
      const state = STATES.entries.find(({ value }) => value === asText(now?.cp_state))
      if (record.to_state !== state?.value) return true
      if (await confirm(`该对象现在已是“${state.text}”，是否仍然提交？`)) return true
      await offerRemoval(view, form)
      return false
    },
    after: () => void call('JC_begin', 'get_task_detail'),
  })

  return () => (
    <FormPage title="切换状态" form={form}>
      <CellGroup inset>
        <ChoiceField v-model={record.to_state} label="切换为" choices={STATES} required />
      </CellGroup>
      {photos()}
    </FormPage>
  )
})
