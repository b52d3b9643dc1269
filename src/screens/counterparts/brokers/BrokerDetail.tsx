/*
 * Loads one counterpart through useCounterpart and shows it in the shared CounterpartPage, which
 * adds the header, the licences and the edit button. This screen supplies only the rows, the
 * finding links and the way to the edit form.
 */
import { photoRow, RecordRows } from '#blocks/record'
import { defineScreen, type Link, link } from '#platform'
import { type app, hasPrivilege } from '#requests'
import { CounterpartPage } from '../detail/CounterpartPage'
import { findingLinks } from '../detail/links'
import { type Line, lines } from '../detail/rows'
import { type DetailFunctions, useCounterpart } from '../detail/useCounterpart'

/**
 * A record without photo_list gives an empty list of photos.
 */
const rows: Line[] = [
  ...lines({ doc_sn: '档案编号', responsor: '负责人', idno: '身份证号', telno: '联系方式', town: '所属乡镇' }),
  ...lines({ note: '备注', create_time: '创建时间' }),
  photoRow('照片信息', ({ photo_list }) => photo_list ?? []),
]

/** One broker. Whoever manages the brokers may change him. */
export default defineScreen<{ data_id: string }, DetailFunctions>(view => {
  const broker = useCounterpart(view.extras)

  // The form expects the counterpart's cp_guid under the name data_id. Without the privilege,
  // `edit` is false and CounterpartPage leaves the button out.
  const edit = ({ cp_guid: data_id }: app.Counterpart): Link => link('pages/cp_luru_form_jjr', { extras: { data_id } })

  return () => (
    <CounterpartPage
      title="经纪人信息"
      from={broker}
      edit={hasPrivilege('jjr_mng') && edit}
      links={findingLinks}
      v-slots={{ default: (record: app.Counterpart) => <RecordRows record={record} rows={rows} /> }}
    />
  )
})
