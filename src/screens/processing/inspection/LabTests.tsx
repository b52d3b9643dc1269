import { CellGroup } from 'vant'
import { defineComponent, type FunctionalComponent } from 'vue'
import { twoAnswers } from '#blocks/answers'
import { ChoiceField, type Choices, PickField, TextField, useOptions } from '#blocks/form'
import type { LabTest } from './findings'

const RESULTS = { entries: twoAnswers('合格/不合格') }

const Test: FunctionalComponent<{ test: LabTest; methods: Choices }> = ({ test, methods }) => (
  <section aria-label={test.check_illname}>
    <CellGroup inset title={test.check_illname}>
      <PickField label="检测方法" placeholder="选择检测方法" choices={methods} v-model={test.check_way} />
      <ChoiceField label="检测结果" choices={RESULTS} v-model={test.check_res} />
      <TextField placeholder="此处填写检测报告编号（选填）" v-model={test.remark} />
    </CellGroup>
  </section>
)

/** The tests that the area prescribes; none can be added or left out. */
export const LabTests = defineComponent(
  (props: { tests?: LabTest[] }) => {
    const methods = useOptions(86)
    return () => props.tests?.map((test, place) => <Test key={place} test={test} methods={methods} />)
  },
  { props: ['tests'] },
)
