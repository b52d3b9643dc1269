import { CellGroup } from 'vant'
import { reactive } from 'vue'
import { today } from '#blocks/dates'
import {
  amountIn,
  CountField,
  DateField,
  FormPage,
  noSignature,
  type RecordForm,
  required,
  SignatureField,
  TextField,
  useUnsent,
} from '#blocks/form'
import { Retry } from '#blocks/page'
import { usePosition } from '#blocks/phone'
import { areAnswered, areTaken, PhotoBlocks, picturesAndAnswers, showBlocks, useBlocks } from '#blocks/photos'
import { defineScreen } from '#platform'
import { app, aside, type Envelope, getState, pick, uploading } from '#requests'
import { UseField } from '../AnimalFields'
import { hasEarTags, newDeclaring } from '../declaring'
import { TypedEarTags } from '../EarTagFields'
import { noFarm, useHerd } from '../useHerd'

const newSample = () => ({
  jianyi_date: today(),
  caiyang_leixing: '',
  caiyang_leixing2: '',
  group_cnt: '',
  jiance_num: '',
  caiyang_num: '',
  jiance_organ_name: '',
})
const SAMPLE = Object.keys(newSample()) as (keyof ReturnType<typeof newSample>)[]

/** An official takes samples from a herd against swine fever. The sheet can then be named in a declaration. */
export default defineScreen<{ title?: string; data_title?: string }>(() => {
  // Kind, use, ear tags and pictures go by the rules of a declaration.
  const record = reactive({
    ...newDeclaring(getState()),
    ...newSample(),
    ...noFarm(),
    signature: noSignature(),
  })
  const position = usePosition()

  const blocks = useBlocks(
    ask => ask(app.GetPhotosConfig2, [record.cp_guid, 'fwcy', record.anm_sec_id], aside),
    found => showBlocks(record.photos, found, record.cp_guid + record.anm_sec_id),
    () => record.photos.of === record.cp_guid + record.anm_sec_id && record.photos.blocks.length,
  )
  const draft = useUnsent(record, {
    about: ({ cp_name, zhonglei, caiyang_num }) =>
      cp_name ? `养殖户：${cp_name} ${zhonglei} ${amountIn(caiyang_num, '份样品')}` : '',
    restored: () => record.cp_guid && blocks.resume(),
  })

  const herd = useHerd({
    record,
    take(farm) {
      Object.assign(record, { cp_guid: farm?.check_id ?? '', cp_name: farm?.check_name ?? '' })
      record.photos.answers = {}
      if (farm) void blocks.load()
    },
  })

  const sent = (): app.SamplingRecord => ({
    ...pick(record, ...SAMPLE),
    ...picturesAndAnswers(record.photos),
    cp_guid: record.cp_guid,
    yongtu: record.yongtu,
    anm_type: record.zhonglei,
    ernos: record.erbiaonos_start,
    jiance_organ_type: '',
    jiance_organ_guid: '',
    jdysign_lon: record.signature.longitude,
    jdysign_lat: record.signature.latitude,
    jdysign_time: record.signature.time,
    jdy_sign_base64: record.signature.image,
  })

  const form: RecordForm<Envelope> = {
    draft,
    checks: [
      required,
      [() => Number(record.jiance_num) > Number(record.group_cnt), '抽检数量不能大于群体数量'],
      areAnswered(() => record.photos),
      areTaken(() => record.photos),
    ],
    send: ask => ask(app.PostAddFzzwSample, [sent()], uploading),
    done: '提交成功！',
  }

  const asked = (name: string) => ({ label: `${name}：`, placeholder: name, required: true })

  return () => (
    <FormPage title="非瘟采样" form={form}>
      <CellGroup inset title="采样对象">
        {herd()}
        <UseField record={record} farm={record.cp_guid} />
        <CountField positive {...asked('群体数量')} v-model={record.group_cnt} />
      </CellGroup>
      <CellGroup inset title="采样信息">
        <DateField {...asked('检测日期')} latest={() => new Date()} v-model={record.jianyi_date} />
        <CountField positive {...asked('抽检数量')} v-model={record.jiance_num} />
        <CountField positive {...asked('样品数量')} v-model={record.caiyang_num} />
        <TextField {...asked('采样类型')} v-model={record.caiyang_leixing} />
        <TextField label="具体类型：" placeholder="选填" v-model={record.caiyang_leixing2} />
        <TextField {...asked('检测单位')} v-model={record.jiance_organ_name} />
        {hasEarTags(record) && <TypedEarTags record={record} />}
      </CellGroup>
      {blocks.missing && <Retry onRetry={blocks.load} />}
      <PhotoBlocks set={record.photos} folder="shenbao/" point={position.point} />
      <CellGroup inset>
        <SignatureField
          label="采样人签字"
          required
          whenMissing="请采样人签字"
          position={position}
          v-model={record.signature}
        />
      </CellGroup>
    </FormPage>
  )
})
