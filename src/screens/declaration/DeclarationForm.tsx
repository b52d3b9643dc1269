import { Cell, CellGroup } from 'vant'
import { onMounted, reactive, ref } from 'vue'
import { AreaField } from '../../blocks/form/AreaField'
import { DateField } from '../../blocks/form/DateField'
import { FormPage } from '../../blocks/form/FormPage'
import { CountField, NoteField, ShownField, TextField } from '../../blocks/form/fields'
import { OptionField } from '../../blocks/form/OptionField'
import { PickField } from '../../blocks/form/PickField'
import { type RecordForm, required } from '../../blocks/form/submission'
import { hasPlate, isIdentityCard, isPhone } from '../../blocks/form/tests'
import { asEntries, useChoices } from '../../blocks/form/useChoices'
import { useDraft } from '../../blocks/form/useDraft'
import { forget } from '../../blocks/photos/capture'
import { PhotoBlocks } from '../../blocks/photos/PhotoBlocks'
import { firstUnanswered, firstWithoutPhoto, showBlocks } from '../../blocks/photos/photoSet'
import { pointOf, usePosition } from '../../blocks/usePosition'
import { alert, defineScreen, storage } from '../../platform'
import * as app from '../../requests/app'
import { LOGGED_OUT_SHORT, toastFailed, useAsk, useNewestAsk } from '../../requests/ask'
import type { PickerEntry } from '../../requests/entries'
import type { Envelope } from '../../requests/envelope'
import { FAILED } from '../../requests/operation'
import { getState } from '../../requests/session'
import { settings } from '../../settings'
import {
  editedDeclaring,
  forgetHidden,
  goesToSlaughterhouse,
  hasEarTags,
  isListedPoultry,
  newDeclaring,
  sentDeclaration,
} from './declaring'
import { EarTagFields } from './EarTagFields'

/** A farm declares its own animals for quarantine, or changes what it has declared. */
export default defineScreen<{ shenbao_id?: string }>(view => {
  const session = getState()
  const editing = view.extras.shenbao_id
  const record = reactive(newDeclaring(session))
  const position = usePosition()
  const ask = useAsk()
  const askBlocks = useNewestAsk()
  const farm = ref<{ address?: string | null; cunlan?: number | string | null }>({})
  const kinds = useChoices(() => ask(app.getZhongleiList, []))
  const uses = useChoices(async () => asEntries((await ask(app.getyongtu, [session.cp_guid])) ?? []))
  const draft = useDraft(editing ? undefined : `$jysbform${session.userid}`, record)

  onMounted(() => {
    void loadFarm()
    if (editing) void loadStored(editing)
  })

  async function loadFarm(): Promise<void> {
    const found = await ask(app.GetCpSbinfo, [session.cp_guid ?? ''], {
      offline: () => alert('网络无连接，请稍后再试！'),
      failed: () => alert(FAILED),
      relogin: LOGGED_OUT_SHORT,
    })
    if (found) farm.value = found
  }

  async function loadStored(shenbao_guid: string): Promise<void> {
    const stored = await ask(app.GetShenbaoInfoDetail, [shenbao_guid])
    if (stored) Object.assign(record, editedDeclaring(stored))
  }

  async function chooseKind(path: PickerEntry[]): Promise<void> {
    const deepest = path.at(-1)
    record.shenbao_unit = path.length > 1 ? (deepest?.unit ?? '') : '公斤'
    record.erbiaonos_start = ''
    settle()
    const blocks = await askBlocks(app.GetPhotosConfig, ['shenbao', deepest?.value], { failed: toastFailed })
    if (blocks) showBlocks(record.photos, blocks)
  }

  const settle = (): void => forgetHidden(record, session)

  function chooseArea(area: string): void {
    Object.assign(record, { daoda_areaid: area, slaughterhouse: '', des_guid: '', address: '' })
    storage.set('$filterTZC_areaname', record.area)
  }

  const form: RecordForm<Envelope> = {
    checks: [
      required,
      [() => record.hz_idcard && !isIdentityCard(record.hz_idcard), '请输入正确的身份证号'],
      [() => !isListedPoultry(record, session) && !isPhone(record.hz_telno), '请输入正确的联系方式'],
      [() => record.vehicle.deliver_toolno && !hasPlate(record.vehicle.deliver_toolno), '请输入正确的运载工具牌号'],
      [() => firstUnanswered(record.photos), () => `请选择 ${firstUnanswered(record.photos)?.photo_name} 的选项`],
      [() => firstWithoutPhoto(record.photos), () => `${firstWithoutPhoto(record.photos)?.photo_name} 不允许为空`],
    ],
    send: ask =>
      ask(app.PostAddShenbaoInfoAPP, [sentDeclaration(record, position, farm.value.address ?? '')], {
        wait: '正在提交表单…',
        lost: ({ status }) => ![1, -1].includes(status),
        refused: ({ msg }) => alert(`错误代码:200,${msg || FAILED}`),
        failed: (reason, status) => alert(`错误代码:${status},${reason || '表单上传失败'}`),
      }),
    done: '申报表单上传成功！',
    after() {
      draft.clear()
      void forget(record.photos.taken)
    },
    refresh: [
      ['index-menu-jygl', 'pulldownRefresh'],
      ['index-menu-yzda', 'pulldownRefresh'],
      ['jy_shenbao_form_detail2', 'get_form_detail'],
      ['jy_shenbao_list_sub', 'pulldownRefresh'],
    ],
  }

  view.functions({
    set_chekced_truckno1({ et_name, des_guid }: { et_name: string; des_guid: string }) {
      Object.assign(record, { slaughterhouse: et_name, des_guid })
    },
    set_chekced_cyd({ check_sysno, check_id }: { check_sysno: string; check_id: string }) {
      Object.assign(record, { fzzw_sysno: check_sysno, inspect_guid: check_id })
    },
  })

  const chooseSlaughterhouse = (): unknown =>
    view.open('pages/clba_chose_adr_main', { extras: { areaname: record.area }, reuse: true })
  const chooseSheet = (): unknown => view.open('pages/chose_cyd_main', { extras: { cp_guid: session.cp_guid } })

  return () => (
    <FormPage title="检疫申报" form={form}>
      <CellGroup inset title="基础信息">
        <ShownField label="养殖场" value={session.farm_name} />
        <ShownField label="编号" value={session.doc_sn} />
        <ShownField label="启运地点" value={farm.value.address} />
        {settings.edition !== 'GALI' && <ShownField label="存栏" value={farm.value.cunlan} />}
      </CellGroup>
      <CellGroup inset title="申报信息">
        <PickField
          label="动物种类"
          placeholder="动物/动物种类/具体种类"
          required
          choices={kinds}
          v-model={record.zhonglei}
          onPick={chooseKind}
        />
        <PickField label="用途" placeholder="用途" required choices={uses} v-model={record.yongtu} onPick={settle} />
        <CountField
          label="数量"
          placeholder="数量"
          v-model={record.num}
          v-slots={{ extra: () => record.shenbao_unit }}
        />
        <OptionField label="来源" list={88} spread preselect required v-model={record.anm_from} />
        <DateField label="启运时间" placeholder="启运时间" required v-model={record.qiyun_date} />
      </CellGroup>
      {!isListedPoultry(record, session) && (
        <CellGroup inset title="货主和去向">
          <TextField label="货主" placeholder="货主" required v-model={record.huozhu} />
          <TextField label="身份证号" placeholder="货主身份证号" maxlength={18} v-model={record.hz_idcard} />
          <TextField label="联系电话" placeholder="货主联系电话" type="tel" required v-model={record.hz_telno} />
          <AreaField
            label="到达地点"
            placeholder="选择省 \ 市 \ 区"
            required
            v-model={record.area}
            onArea={chooseArea}
          />
          {goesToSlaughterhouse(record) ? (
            <TextField
              label="屠宰场"
              placeholder="点击选择屠宰场"
              required
              readonly
              isLink
              clickable
              modelValue={record.slaughterhouse}
              onClick={chooseSlaughterhouse}
            />
          ) : (
            <TextField label="具体地址" placeholder="填写具体地址" required v-model={record.address} />
          )}
        </CellGroup>
      )}
      <CellGroup inset>
        <TextField
          label="采样单"
          placeholder="选择采样单"
          readonly
          isLink
          clickable
          modelValue={record.fzzw_sysno}
          onClick={chooseSheet}
        />
        {hasEarTags(record) && <EarTagFields record={record} />}
        <NoteField label="备注" placeholder="备注" v-model={record.remark} />
        <Cell
          title="点击查看养殖档案"
          isLink
          onClick={() => view.open('pages/yangzhidangan_navs(yzh)', { reuse: true })}
        />
      </CellGroup>
      <PhotoBlocks set={record.photos} folder="shenbao/" point={() => pointOf(position)} />
    </FormPage>
  )
})
