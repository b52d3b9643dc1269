import { CellGroup, Icon } from 'vant'
import { defineComponent, type FunctionalComponent } from 'vue'
import { Radios, twoAnswers, YES_OR_NO } from '#blocks/answers'
import { ChoiceField, type Choices, FoldingGroup, PickField, TextField, useChoices, useOptions } from '#blocks/form'
import type { Position } from '#blocks/phone'
import { type PhotoBlock, PhotoBlocks } from '#blocks/photos'
import { app, aside, asText, codeOf } from '#requests'
import { AGENT_RESULTS, AGENTS, AGENTS_BLOCK, FarmLinks, type Seen } from '#subjects/declaration'
import { areFilled, arePassed, areRight, isRight, type LabTest, type Question, transferList } from './findings'
import { choosesPlace, choosesTown, type Inspecting, ifshouli } from './inspecting'
import { While } from './While'

// Each is drawn by itself, so that an answer doesn't draw the whole form again.

const taking = { folder: 'jianyi/', manner: { byMillisecond: true } }
const PLACES = { entries: twoAnswers('养殖场现场检疫/出证点现场检疫') }
const FOUND = { entries: AGENT_RESULTS }

/** A tick or a cross behind a title, or neither while that is open. It reads the answers itself: only it is drawn anew. */
const Mark: FunctionalComponent<{ holds: () => boolean | undefined }> = ({ holds }) => {
  const inOrder = holds()
  return (
    inOrder !== undefined && (
      <Icon
        role="img"
        aria-label={inOrder ? '符合' : '不符合'}
        class={inOrder ? 'inspection-right' : 'inspection-wrong'}
        name={inOrder ? 'checked' : 'clear'}
        size={18}
      />
    )
  )
}

const marked = (holds: () => boolean | undefined) => ({ mark: () => <Mark holds={holds} /> })

const Asked: FunctionalComponent<{ question: Question; number: number }> = ({ question, number }) => (
  <fieldset
    class={['inspection-question', { 'inspection-wrong': !isRight(question) }]}
    aria-label={question.check_item}
  >
    <span>
      {number}.{question.check_item}
    </span>
    <Radios
      entries={YES_OR_NO.entries}
      modelValue={String(question.value)}
      onUpdate:modelValue={value => Object.assign(question, { value })}
    />
  </fieldset>
)

/** A check list. An answer that keeps the animals from passing stands out. */
const Questions: FunctionalComponent<{ title?: string; list?: Question[] }> = ({ title, list = [] }) => (
  <CellGroup inset title={title}>
    {list.map((question, place) => (
      <Asked key={place} question={question} number={place + 1} />
    ))}
  </CellGroup>
)

type Pictured = FunctionalComponent<{ record: Inspecting; point: Position['point'] }>

export const Material: FunctionalComponent<{ record: Inspecting; declared: app.Declaration; seen: Seen }> = ({
  record,
  declared: { cp_guid, cp_name, cp_town },
  seen,
}) => (
  <FoldingGroup
    title="一、查验材料与疫情调查"
    v-slots={marked(() => areRight(record.material) && seen.archive && seen.immunisations)}
  >
    <FarmLinks farm={{ cp_guid: asText(cp_guid), cp_name: asText(cp_name), cp_town: asText(cp_town) }} seen={seen} />
    <Questions list={record.material} />
  </FoldingGroup>
)

export const Clinical: Pictured = ({ record, point }) => (
  <FoldingGroup title="二、临床检查" v-slots={marked(() => areRight(record.clinical))}>
    <Questions title="(1) 群体检查" list={transferList(record.clinical, 'group')} />
    <PhotoBlocks set={record.herdPhotos} point={point} {...taking} />
    <Questions title="(2) 个体检查" list={transferList(record.clinical, 'single')} />
    <PhotoBlocks set={record.singlePhotos} point={point} {...taking} />
  </FoldingGroup>
)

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
const LabTests = defineComponent(
  (props: { tests?: LabTest[] }) => {
    const methods = useOptions(86)
    return () => props.tests?.map((test, place) => <Test key={place} test={test} methods={methods} />)
  },
  { props: ['tests'] },
)

export const Laboratory: FunctionalComponent<{ record: Inspecting }> = ({ record: { tests } }) => (
  <FoldingGroup title="三、实验室检测" v-slots={marked(() => (areFilled(tests) ? arePassed(tests) : undefined))}>
    <LabTests tests={tests} />
  </FoldingGroup>
)

const FarmPhotos: Pictured = ({ record, point }) => {
  const agents = ({ id }: PhotoBlock) =>
    codeOf(id) === AGENTS_BLOCK &&
    AGENTS.map(([label, field]) => (
      <ChoiceField
        key={field}
        class={['inspection-agent', { 'inspection-wrong': record.agents[field] === '1' }]}
        label={label}
        choices={FOUND}
        v-model={record.agents[field]}
      />
    ))
  return <PhotoBlocks set={record.photos} point={point} {...taking} v-slots={{ default: agents }} />
}

export const Additions: Pictured = ({ record, point }) => (
  <FoldingGroup title="附加信息" v-show={choosesPlace() || ifshouli(record)}>
    {choosesPlace() && (
      <CellGroup inset>
        <ChoiceField choices={PLACES} v-model={record.is_present} />
      </CellGroup>
    )}
    <While holds={ifshouli(record)}>
      <FarmPhotos record={record} point={point} />
    </While>
  </FoldingGroup>
)

/** The town whose officials are to issue the certificate, where the area lets the inspector say it. */
export const TownField = defineComponent(
  (props: { record: Inspecting }) => {
    const towns = useChoices(ask => ask(app.GetTownList, [], aside))
    return () => (
      <While holds={choosesTown(props.record)}>
        <CellGroup inset>
          <PickField label="指定出证地点" class="starred" choices={towns} v-model={props.record.cz_town} />
          <p class="inspection-caution">
            默认是登录账号的所属乡镇，指定出证地点后，该出证任务将由指定乡镇的监管人员完成，请谨慎操作！
          </p>
        </CellGroup>
      </While>
    )
  },
  { props: ['record'] },
)
