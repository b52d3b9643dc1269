import { TextButton } from '#blocks/page'
import { PhotoStrip, storedByCategory } from '#blocks/photos'
import { RecordCard, RecordPage, type RecordRow, useRecord } from '#blocks/record'
import { chooseFrom, confirm, defineScreen, type Screen, storage, toast } from '#platform'
import { alertFailed, app, type app_fyym, awaited, useAsk, whenNo, writing } from '#requests'
import { builtInGrid } from './grid'
import { VaccineGrid } from './VaccineGrid'

interface Given {
  title?: string
  /** The row of the ledger. */
  data_id: Pick<app_fyym.LedgerRow, 'ym_sid'>
}

interface RecordFunctions {
  GetModel(): unknown
}

const ROWS: RecordRow<app_fyym.StoredImmunisation>[] = [
  { label: '养殖场：', value: 'cp_name' },
  { label: '免疫时间：', value: 'my_date' },
]

/** One stored immunisation, with the kind marked whose row was tapped in the ledger. */
const recordView = ({ changeable }: { changeable: boolean }): Screen<Given, RecordFunctions> =>
  defineScreen<Given, RecordFunctions>(view => {
    const ask = useAsk()
    const { ym_sid } = view.extras.data_id
    const marked = storage.get('$anm_type_pick') ?? undefined
    const from = useRecord(async ask => (await ask(app.GetYmDetail, [ym_sid], awaited))?.result)
    view.functions({ GetModel: from.load })

    async function change(): Promise<void> {
      const text = JSON.stringify(await from.newest())
      if (text)
        await view.open('pages/mianyi_form_detail(fyy)', { extras: { data_id: text, type: 'edit', tableData: text } })
    }

    async function remove(): Promise<void> {
      if (!(await confirm('删除操作不可撤回。是否删除？'))) return
      if ((await ask(app.Delete, [ym_sid], { ...writing, failed: alertFailed, isRefusal: whenNo })) === undefined)
        return
      toast('删除成功！')
      view.close()
    }

    const operate = async () => [change, remove][await chooseFrom(['修改', '删除'], '选择操作')]?.()

    const right = () => changeable && <TextButton onClick={operate}>操作</TextButton>

    const content = (record: app_fyym.StoredImmunisation) => [
      <RecordCard title="基本信息" record={record} rows={ROWS} />,
      <VaccineGrid grid={record.anm_type} pattern={builtInGrid()} marked={marked} readonly />,
      <section class="card photo-block" aria-label="疫苗拍照">
        <h2>疫苗拍照</h2>
        <PhotoStrip stored={storedByCategory(record.photo_list)} />
      </section>,
    ]

    return () => (
      <RecordPage title={view.extras.title || '免疫详情'} from={from} v-slots={{ right, default: content }} />
    )
  })

export const forVaccinator = recordView({ changeable: true })
export const forOfficial = recordView({ changeable: false })
