import { CellGroup } from 'vant'
import { reactive } from 'vue'
import {
  blankOrZero,
  CountField,
  FieldButton,
  FormPage,
  type RecordForm,
  required,
  TextField,
  useDraft,
} from '#blocks/form'
import { Retry } from '#blocks/page'
import {
  areTaken,
  newPhotoSet,
  type PhotoBlock,
  PhotoBlocks,
  photosIn,
  picturesOf,
  quotedRemovals,
  showBlocks,
  storedIn,
  useBlocks,
} from '#blocks/photos'
import { useRecord } from '#blocks/record'
import { alert, defineScreen, type Fix, toast } from '#platform'
import {
  app_bx,
  aside,
  codeOf,
  type Envelope,
  FAILED,
  getErrorText,
  getState,
  lostByStatus,
  type Policy,
  unlessDone,
  whenStatus,
} from '#requests'
import { settings } from '#settings'
import { NoInsurer } from './NoInsurer'
import { blocksOf, counted, photosOf, readReport } from './report'
import { LOCATING, useWhereabouts } from './useWhereabouts'

const TITLE = '保险报案'

const missing = (name: string): string => `${name}不允许为空`

const categories: Policy<Envelope> = { ...aside, lost: lostByStatus, refused: ({ msg }) => toast(msg || FAILED) }

const sending: Policy<Envelope> = {
  wait: '正在提交表单…',
  offline: () => alert(getErrorText('null')),
  lost: lostByStatus,
  isRefusal: unlessDone,
  refused: reply => alert(reply.msg || (whenStatus(-5)(reply) ? '客户端数据待更新' : FAILED)),
}

/** A farmer reports a loss to the insurer, or changes the report that is named. */
export default defineScreen<{ report_guid?: string }>(view => {
  if (!settings.insuranceServer) return () => <NoInsurer title={TITLE} />
  const { report_guid = '' } = view.extras
  const { userid, cp_guid, farm_responsor, doc_sn, responsor_idcard } = getState()
  const record = reactive({
    username: farm_responsor ?? '',
    farm_code: doc_sn ?? '',
    farm_cardno: responsor_idcard ?? '',
    report_num: '' as string | number,
    photos: newPhotoSet(),
    /** Where it was sent from, and stays when it has to go out again. */
    place: undefined as Fix | undefined,
  })
  const { fix, here, loop_get_position, point } = useWhereabouts()

  const stored = report_guid ? useRecord(ask => readReport(ask, report_guid), fill) : undefined

  function fill(report: app_bx.StoredLossReport): void {
    const { username, farm_code, farm_cardno, report_num } = report
    Object.assign(record, { username, farm_code, farm_cardno: farm_cardno ?? '', report_num, photos: photosOf(report) })
  }

  const blocks = useBlocks(
    async ask => {
      const reply = await ask(app_bx.GetPhotoConfig_bxba, [], categories)
      return codeOf(reply?.status) === 1 ? blocksOf(reply?.result ?? []) : undefined
    },
    found => showBlocks(record.photos, found),
    () => record.photos.blocks.length,
  )

  const draft = useDraft(stored ? undefined : `$bxbaform${userid}`, record, {
    at: cp_guid,
    about: ({ username, report_num }) => `${username} 报案数量：${report_num || '未填'}`,
    // The user types on meanwhile, so saving doesn't wait for them.
    fresh: () => void blocks.load(),
    restored(wasSent) {
      if (wasSent) fix.value = record.place
      blocks.resume()
    },
    emptied: relocate,
  })

  function relocate(): void {
    fix.value = undefined
    void loop_get_position()
  }

  function get_form_data() {
    const { photos, place, ...fields } = record
    const { longitude, latitude, metres } = here()
    return {
      ...fields,
      ...picturesOf(photos),
      report_guid,
      photo_config_ids: photos.blocks.map(({ id = '' }) => id),
      del_file_ids: quotedRemovals(photos),
      report_longtitude: longitude,
      report_latitude: latitude,
      report_distance: metres,
    }
  }

  const form: RecordForm = {
    draft,
    checks: [
      required,
      [() => here().address === LOCATING, '定位获取失败，请点击重试'],
      areTaken(() => record.photos, missing),
    ],
    send(ask) {
      record.place = fix.value
      return ask(app_bx.PostSaveReport, [get_form_data()], sending)
    },
    done: '表单提交成功',
  }

  const again = () => <FieldButton icon="replay" label="重新定位" onClick={relocate} />
  const title = (block: PhotoBlock) =>
    counted(block.photo_name, photosIn(record.photos, block).length + storedIn(record.photos, block).length)

  return () => (
    <FormPage title={TITLE} form={form} from={stored} rules={{ isEmpty: blankOrZero, missing }}>
      <CellGroup inset title="报案信息">
        <TextField v-model={record.username} label="报案人：" placeholder="报案人" required />
        <TextField v-model={record.farm_code} label="养殖场编号：" placeholder="养殖场编号" required />
        <TextField v-model={record.farm_cardno} label="身份证号：" placeholder="身份证号" required />
        <CountField v-model={record.report_num} label="报案数量：" placeholder="报案数量" required />
      </CellGroup>
      <CellGroup inset title="报案位置">
        <TextField modelValue={here().address} label="当前位置：" readonly v-slots={{ extra: again }} />
        <TextField modelValue={here().far} label="距养殖场：" readonly />
      </CellGroup>
      <PhotoBlocks set={record.photos} point={point} v-slots={{ title }} />
      {blocks.missing && <Retry onRetry={blocks.load} />}
    </FormPage>
  )
})
