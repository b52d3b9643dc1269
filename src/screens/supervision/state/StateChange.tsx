import { CellGroup } from 'vant'
import { ChoiceField, codedChoices, FormPage } from '#blocks/form'
import { call, defineScreen } from '#platform'
import { type Code, codeOf } from '#requests'
import { useStateRecord } from './useStateRecord'

const STATES = codedChoices([1, '正常养殖'], [0, '停养'])

/** A counterpart has stopped keeping animals, or begun again. */
export default defineScreen<{ cpguid: string; cpstate?: Code | null; cpname?: string }>(view => {
  const { cpguid, cpstate, cpname } = view.extras
  const { record, form, photos } = useStateRecord(cpguid, codeOf(cpstate) === 1 ? '0' : '1', {
    about: cpname,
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
