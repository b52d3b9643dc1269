import { CellGroup } from 'vant'
import { reactive } from 'vue'
import { today } from '#blocks/dates'
import type { RecordForm } from '#blocks/form'
import {
  CountField,
  DateField,
  FormPage,
  hangsOn,
  noSignature,
  required,
  SignatureField,
  TapField,
  TextField,
  useUnsent,
} from '#blocks/form'
import { Retry } from '#blocks/page'
import { pointOf, usePosition } from '#blocks/phone'
import {
  answersOf,
  areAnswered,
  areTaken,
  emptyBlocks,
  forget,
  PhotoBlocks,
  picturesOf,
  showBlocks,
  useBlocks,
} from '#blocks/photos'
import { alert, defineScreen } from '#platform'
import { app, aside, type Envelope, getState, type PickerEntry, uploading } from '#requests'
import { aboutHerd, hasEarTags, kindOf, newDeclaring, takeKind } from '../declaring'
import { TypedEarTags } from '../EarTagFields'
import { KindField } from '../KindField'
import { pickFarm } from '../pickers'
import { UseField } from '../UseField'

/** An official takes samples from a herd against swine fever. The sheet can then be named in a declaration. */
export default defineScreen<{ title?: string; data_title?: string }>(view => {
  // Kind, use, ear tags and pictures go by the rules of a declaration.
  const herd = reactive(newDeclaring(getState()))
  const farm = reactive({ cp_guid: '', cp_name: '' })
  const sample = reactive({
    jianyi_date: today(),
    caiyang_leixing: '',
    caiyang_leixing2: '',
    group_cnt: '',
    jiance_num: '',
    caiyang_num: '',
    jiance_organ_name: '',
  })
  const signed = reactive({ signature: noSignature() })
  const unsent = useUnsent([herd, farm, sample, signed])
  const position = usePosition()

  let kind = ''
  const blocks = useBlocks(
    ask => ask(app.GetPhotosConfig2, [farm.cp_guid, 'fwcy', kind], aside),
    found => showBlocks(herd.photos, found),
  )

  hangsOn(herd, () => herd.zhonglei, aboutHerd)
  hangsOn(herd, () => farm.cp_guid, aboutHerd)

  function chooseKind(path: PickerEntry[], before: string): void {
    kind = path[1]?.value ?? ''
    if (herd.zhonglei !== before) {
      farm.cp_guid = farm.cp_name = ''
      emptyBlocks(herd.photos)
    }
    takeKind(herd, path)
  }

  function chooseFarm(): unknown {
    if (!kindOf(herd)) return alert('请先选择动物种类')
    return pickFarm(view, { data_id: kind, filter: 'shenbao' }, ({ check_id, check_name }) => {
      Object.assign(farm, { cp_guid: check_id, cp_name: check_name })
      void blocks.load()
    })
  }

  const sent = (): app.SamplingRecord => ({
    ...sample,
    ...picturesOf(herd.photos),
    photo_config: herd.photos.blocks.map(({ id }) => id).join(','),
    photo_choose_res: answersOf(herd.photos),
    cp_guid: farm.cp_guid,
    yongtu: herd.yongtu,
    anm_type: herd.zhonglei,
    ernos: hasEarTags(herd) ? herd.erbiaonos_start : '',
    jiance_organ_type: '',
    jiance_organ_guid: '',
    jdysign_lon: signed.signature.longitude,
    jdysign_lat: signed.signature.latitude,
    jdysign_time: signed.signature.time,
    jdy_sign_base64: signed.signature.image,
  })

  const form: RecordForm<Envelope> = {
    checks: [
      required,
      [() => Number(sample.jiance_num) > Number(sample.group_cnt), '抽检数量不能大于群体数量'],
      areAnswered(() => herd.photos),
      areTaken(() => herd.photos),
    ],
    send: ask => ask(app.PostAddFzzwSample, [sent()], uploading),
    done: '提交成功！',
    after() {
      unsent.clear()
      void forget(herd.photos.taken)
    },
  }

  const asked = (name: string) => ({ label: `${name}：`, placeholder: name, required: true })

  return () => (
    <FormPage title="非瘟采样" form={form}>
      <CellGroup inset title="采样对象">
        <KindField record={herd} onKind={chooseKind} />
        <TapField label="养殖户：" placeholder="选择养殖户" required modelValue={farm.cp_name} onTap={chooseFarm} />
        <UseField record={herd} farm={farm.cp_guid} />
        <CountField positive {...asked('群体数量')} v-model={sample.group_cnt} />
      </CellGroup>
      <CellGroup inset title="采样信息">
        <DateField {...asked('检测日期')} latest={new Date()} v-model={sample.jianyi_date} />
        <CountField positive {...asked('抽检数量')} v-model={sample.jiance_num} />
        <CountField positive {...asked('样品数量')} v-model={sample.caiyang_num} />
        <TextField {...asked('采样类型')} v-model={sample.caiyang_leixing} />
        <TextField label="具体类型：" placeholder="选填" v-model={sample.caiyang_leixing2} />
        <TextField {...asked('检测单位')} v-model={sample.jiance_organ_name} />
        {hasEarTags(herd) && <TypedEarTags record={herd} />}
      </CellGroup>
      {blocks.missing && <Retry onRetry={blocks.load} />}
      <PhotoBlocks set={herd.photos} folder="shenbao/" point={() => pointOf(position)} />
      <CellGroup inset>
        <SignatureField
          label="采样人签字"
          required
          whenMissing="请采样人签字"
          position={position}
          v-model={signed.signature}
        />
      </CellGroup>
    </FormPage>
  )
})
