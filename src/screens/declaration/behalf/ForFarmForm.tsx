import { Cell, CellGroup } from 'vant'
import { reactive } from 'vue'
import {
  blankOrZero,
  ChoiceField,
  choicesOf,
  FormPage,
  NoteField,
  type RecordForm,
  ShownField,
  useDraft,
} from '#blocks/form'
import { Retry } from '#blocks/page'
import { usePosition } from '#blocks/phone'
import { areAnswered, areTaken, newPhotoSet, PhotoBlocks, showBlocks, useBlocks } from '#blocks/photos'
import { useRecord } from '#blocks/record'
import { defineScreen, toast } from '#platform'
import { app, type Envelope, FAILED, getState } from '#requests'
import { settings } from '#settings'
import { SheetField, UseField } from '../AnimalFields'
import { OwnerFields, QuantityFields } from '../ConsignmentFields'
import { fieldChecks, sending } from '../checks'
import { hasEarTags, herdOf, isListedPoultry } from '../declaring'
import { TypedEarTags } from '../EarTagFields'
import { FarmLinks } from '../FarmLinks'
import type { ChosenFarm } from '../pickers/FarmPicker'
import { useFarm } from '../useFarm'
import { useHerd } from '../useHerd'
import { editedForFarm, FARM, newForFarm, SMALL_HOLDING, sentForFarm, takeFarm } from './forFarm'

interface Opened {
  /** A stored declaration, to change it. */
  shenbao_guid?: string
  /** "电话申报" with what the farm said on the phone, as JSON. */
  source?: string
  info?: string
}

type PhoneCall = Record<'cp_name' | 'cp_guid' | 'shenbao_num' | 'record_id', string>

const holdings = choicesOf(FARM, SMALL_HOLDING)

/** Officials and brokers declare the animals of a farm, or change what has been declared. */
export default defineScreen<Opened>(view => {
  const { shenbao_guid, source, info } = view.extras
  const session = getState()
  const editing = shenbao_guid && shenbao_guid !== '0' ? shenbao_guid : undefined
  const phoned = !editing && source === '电话申报' && info ? (JSON.parse(info) as PhoneCall) : undefined
  const record = reactive(newForFarm(session))
  const position = usePosition()
  const farm = useFarm(() => record.cp_guid, record)
  const place = (): string => record.qiyun || farm.address || '-'
  const isPoultry = (): boolean => isListedPoultry(record, { iset: record.yzh_iset })

  // What was said in one call must not take the place of another declaration that waits to be sent.
  const key = `$dsbjysbform${session.userid}${phoned ? `/${phoned.record_id}` : ''}`
  const draft = useDraft(editing ? undefined : key, record, {
    about: kept => (kept.cp_name ? `养殖户：${kept.cp_name} ${herdOf(kept)}` : ''),
    fresh: () => phoned && takeCall(phoned),
    isOnly: !!phoned,
    ahead: ['qiyun_date'],
    restored: () => record.cp_guid && blocks.resume(),
  })

  const stored = editing
    ? useRecord(
        ask => ask(app.GetShenbaoInfoDetail2, [editing, '']),
        found => Object.assign(record, editedForFarm(found), { shenbao_guid: editing }),
      )
    : undefined

  function takeCall({ cp_name, cp_guid, shenbao_num, record_id }: PhoneCall): void {
    set_chekced({ check_name: cp_name, check_id: cp_guid })
    Object.assign(record, { num: String(shenbao_num), record_id, qiyun_date: '' })
  }

  const blocks = useBlocks(
    ask => ask(app.GetPhotosConfig1, [record.cp_guid, 'shenbao'], { failed: reason => toast(reason || FAILED) }),
    found => showBlocks(record.photos, found, record.cp_guid),
    () => record.photos.of === record.cp_guid && record.photos.blocks.length,
  )

  function set_chekced(chosen?: Partial<ChosenFarm>): void {
    takeFarm(record, chosen)
    void blocks.load()
  }

  const herd = useHerd({ record, isFixed: !!phoned, take: set_chekced })

  const form: RecordForm<Envelope> = {
    draft,
    checks: [
      ...fieldChecks(record, isPoultry, stored),
      [
        () => !isPoultry() && record.huozhu.length > 25 && record.huozhu !== stored?.record?.huozhu,
        '货主最多不能超过25个字，请重新输入',
        toast,
      ],
      areAnswered(() => record.photos),
      areTaken(() => (record.holding === SMALL_HOLDING ? record.letters : newPhotoSet())),
      areTaken(() => record.photos),
    ],
    send: (ask, from) => ask(app.PostAddShenbaoInfo, [sentForFarm(record, from, place(), stored?.record)], sending),
    done: '申报表单上传成功！',
  }

  const photos = { folder: 'shenbao/', point: position.point }

  return () => (
    <FormPage title="检疫申报" form={form} from={stored} rules={{ isEmpty: blankOrZero }}>
      <CellGroup inset title="申报信息">
        {herd()}
        <ShownField label="启运地点：" value={place()} />
        {settings.edition !== 'GALI' && <ShownField label="存栏：" value={farm.cunlan || '-'} />}
        <UseField toChoose record={record} farm={record.cp_guid} />
      </CellGroup>
      {!isPoultry() && <OwnerFields record={record} />}
      <QuantityFields record={record} label={!record.dd && '数量单位：'} isPoultry={isPoultry()} />
      <CellGroup inset>
        {settings.edition !== 'GALI' && <SheetField record={record} farm={record.cp_guid} />}
        {hasEarTags(record) && !record.dd && <TypedEarTags record={record} />}
        <ChoiceField choices={holdings} v-model={record.holding} />
        {record.holding === FARM && <Cell title="提示：规模养殖场必须建立完整的养殖档案，否则不予出证。" />}
      </CellGroup>
      {record.holding === SMALL_HOLDING && <PhotoBlocks set={record.letters} {...photos} />}
      <FarmLinks farm={record} />
      {blocks.missing && <Retry onRetry={blocks.load} />}
      <PhotoBlocks set={record.photos} {...photos} />
      <CellGroup inset>
        <NoteField label="备注" placeholder="备注" v-model={record.remark} />
      </CellGroup>
    </FormPage>
  )
})
