import { CellGroup, Icon } from 'vant'
import type { FunctionalComponent } from 'vue'
import { twoAnswers } from '#blocks/answers'
import { ChoiceField, FoldingGroup } from '#blocks/form'
import type { Position } from '#blocks/phone'
import { type PhotoBlock, PhotoBlocks } from '#blocks/photos'
import { type app, asText, codeOf } from '#requests'
import { AGENT_RESULTS, AGENTS, AGENTS_BLOCK, FarmLinks, type Seen } from '#subjects/declaration'
import { areFilled, arePassed, areRight, transferList } from './findings'
import { choosesPlace, type Inspecting, ifshouli } from './inspecting'
import { LabTests } from './LabTests'
import { Questions } from './Questions'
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
