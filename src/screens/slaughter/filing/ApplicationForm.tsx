import { CellGroup } from 'vant'
import { reactive } from 'vue'
import {
  CountField,
  FormPage,
  type RecordForm,
  SignatureField,
  TextField,
  TreeField,
  together,
  useChoices,
  useUnsent,
} from '#blocks/form'
import { usePosition } from '#blocks/phone'
import { PhotoBlocks, takingOnSite } from '#blocks/photos'
import { useRecord } from '#blocks/record'
import { alert, defineScreen } from '#platform'
import {
  alertOnSite,
  app_qov,
  LOGGED_OUT_SHORT,
  loadOrClose,
  lookup,
  type PickerEntry,
  tzapp,
  uploadingOnSite,
} from '#requests'
import { checksOf, newApplication, takeOver, toSend } from './applying'

/** A slaughterhouse asks for a farm to be filed for point-to-point transports, or mends its application. */
export default defineScreen<{ ddd_guid?: string; title?: string; data_title?: string }>(view => {
  const { ddd_guid, title } = view.extras
  const cameraOnly = tzapp.switchOf('CONFIG_DDDXC') !== 1
  const record = reactive(newApplication(cameraOnly))
  const position = usePosition('0')
  const loading = { ...lookup, relogin: LOGGED_OUT_SHORT }
  // What is typed before they come, or don't, stays; a tap on the field asks again.
  const provinces = useChoices(ask => ask(app_qov.GetProviceComboToZN, [], { ...loading, failed: alertOnSite }))
  const stored = ddd_guid
    ? useRecord(
        ask => ask(app_qov.GetModelDDDSQ, [ddd_guid], loadOrClose(view, loading)),
        application => takeOver(record, application),
      )
    : undefined
  const draft = useUnsent(record, { isStored: !!stored, about: ({ farm }) => farm?.ddd_name ?? '' })

  const form: RecordForm = {
    draft,
    checks: [together(...checksOf(record))],
    confirm: false,
    send: ask => ask(app_qov.PostSaveDDDSQ, [{ ddd_guid, ...toSend(record) }], uploadingOnSite),
    after: () => alert('提交成功！'),
  }

  function chose_sheng([province]: PickerEntry[]): void {
    record.farm.ddd_areaid = String(province?.value ?? '')
    record.farm.ddd_area = province?.text ?? ''
  }

  return () => (
    <FormPage title={title || '备案申请'} form={form} from={stored}>
      <CellGroup inset>
        <TextField v-model={record.farm.ddd_name} label="养殖场名称" placeholder="请填写" required />
        <TreeField
          modelValue={record.farm.ddd_area}
          choices={provinces}
          chosen={provinces.entries.find(({ value }) => String(value) === record.farm.ddd_areaid)}
          label="养殖场省份"
          placeholder="请选择"
          required
          onPick={chose_sheng}
        />
        <TextField v-model={record.farm.ddd_addr} label="企业地址" placeholder="请填写" required />
        <TextField v-model={record.farm.ddd_contact} label="联系人" placeholder="选填" />
        <TextField v-model={record.farm.ddd_telno} label="联系电话" placeholder="选填" inputmode="tel" />
      </CellGroup>
      <CellGroup inset>
        <TextField v-model={record.farm.ddd_docsn} label="备案编号" placeholder="选填" />
        <TextField v-model={record.farm.ddd_renzheng} label="防疫合格证号" placeholder="选填" />
        <CountField v-model={record.farm.ddd_niannum} label="年出栏量" placeholder="选填" />
        <TextField v-model={record.farm.ddd_auditorg} label="审核机关" placeholder="选填" />
      </CellGroup>
      <PhotoBlocks {...takingOnSite} set={record.photos} point={position.point} />
      <CellGroup inset>
        <SignatureField v-model={record.signature} label="申请人签名" position={position} required />
      </CellGroup>
    </FormPage>
  )
})
