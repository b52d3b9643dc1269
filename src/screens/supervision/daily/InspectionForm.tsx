import { CellGroup } from 'vant'
import { defineComponent, reactive } from 'vue'
import { asDay, DateAdd, now, useNextDay } from '#blocks/dates'
import { NoteField, type RecordForm, useLeavingQuestion } from '#blocks/form'
import { type Position, usePosition } from '#blocks/phone'
import { isThere, RecordPage, useRecord } from '#blocks/record'
import { defineScreen, toast } from '#platform'
import { app, fillIn, readJson, switchOf, useNeed } from '#requests'
import { CounterpartHeader } from '#subjects/counterparts'
import { CheckItems, scrollToItem } from '../checkTable/CheckItems'
import { checkTableOf, firstGap } from '../checkTable/checkTable'
import { useAnswerBody } from '../checkTable/itemBodies'
import { answersIn, asDraft, asSent } from '../checkTable/joined'
import { dailyDrafts, SIGNED } from '../workItems/draftTables'
import { CoInspectorField, SignatureFields } from '../workItems/SignerFields'
import { useSigners } from '../workItems/signers'
import { useCheckDraft } from '../workItems/useCheckDraft'
import { WorkFormPage } from '../workItems/WorkFormPage'
import { isOpen, refreshTasks, type TaskTableInfo, type WorkItemExtras } from '../workItems/workItem'
import { type DraftRow, workItemDraft } from '../workItems/workItemDraft'
import { Rectification, type Site, SiteField } from './InspectionFields'
import { checkTimeOf, onlyOne, storedInspection } from './inspection'
import { upload } from './upload'

const TITLE = '日常检查'

/** The other columns of a draft keep what the form held at its first change. */
const CHANGING = ['item_ids', 'res_ids', 'remarks', 'item_photos', ...SIGNED]

const draftOf = ({ task_work_guid }: TaskTableInfo) => workItemDraft(dailyDrafts, task_work_guid)

/** A blank table, or an inspection that has been sent. */
type Source = app.CheckHeader & app.CheckTable<app.AnsweredItem> & Pick<app.StoredInspection, 'fix_date'>

interface Opened {
  source: Source
  /** The draft of a new one. */
  found?: DraftRow
}

/** The daily inspection. Nothing can be answered before the table and its draft are both there. */
export default defineScreen<WorkItemExtras>(view => {
  const work = view.extras.task_table_info
  const position = usePosition('0')
  const loaded = useRecord(async (ask): Promise<Opened | undefined> => {
    const asked = isOpen(work)
      ? ask(app.getCheckItems, [work.task_guid, work.check_table_id]).then(onlyOne)
      : storedInspection(ask, work.task_work_guid)
    const [source, found] = await Promise.all([asked, isOpen(work) ? draftOf(work).read() : undefined])
    return source && (isThere(source) ? { source, found } : ({} as Opened))
  })

  return () =>
    isThere(loaded.record) ? (
      <Inspection work={work} position={position} {...loaded.record} />
    ) : (
      <RecordPage title={TITLE} from={loaded} />
    )
})

const Inspection = defineComponent(
  (props: Opened & { work: TaskTableInfo; position: Position }) => {
    const { work, position, source, found } = props
    const { task_guid, task_work_guid } = work
    const isNew = isOpen(work)
    const earliest = (): Date => DateAdd('d ', switchOf('FIXDATE') ?? 0, new Date())
    const blank = () => ({
      fix_date: isNew ? asDay(earliest()) : (source.fix_date?.split(' ')[0] ?? ''),
      remark: source.remark ?? '',
    })
    const record = reactive(blank())
    const table = checkTableOf(source, { answered: !isNew })
    const signers = useSigners(work, source)
    const rest = () => ({ task_guid, task_work_guid, cp_guid: source.cp_guid, ...record, ...signers.fields() })
    const site = reactive<Site>({})
    /** When it was last changed before it was sent. */
    const saved = { at: '' }
    const body = useAnswerBody(position)
    const row = draftOf(work)
    const draft = isNew
      ? useCheckDraft(signers, {
          row,
          found,
          held: {
            notes: record,
            site,
            saved,
            get answers() {
              return table.answers
            },
            set answers(answers) {
              table.answers = answers
            },
          },
          read: found => ({
            answers: answersIn(table, { ...found, score_vals: row.kept('$score_vals') }),
            notes: { ...record, ...readJson<object>(row.kept('$check_notes')) },
            site: readJson<Site>(row.kept('$present_')) ?? {},
            saved: { at: found.creat_time ?? '' },
          }),
          save() {
            const columns = asDraft(table)
            saved.at = now()
            row.keep('$score_vals', columns.score_vals)
            row.keep('$un_num_str', table.findings().join('<br/>'))
            row.keep('$check_notes', JSON.stringify(record))
            row.keep('$present_', JSON.stringify(site))
            return row.save({ ...rest(), ...columns }, CHANGING)
          },
          about: source.cp_name ?? '',
          restored: () => moveOn(),
        })
      : useLeavingQuestion([signers.signatures, record, table.entries])

    /** The date with which the form begins is the earliest, and moves on from day to day until the check is sent. */
    const isPast = (): boolean => isNew && !draft.sentFrom() && record.fix_date < asDay(earliest())
    const moveOn = (): unknown => isPast() && fillIn(() => Object.assign(record, { fix_date: asDay(earliest()) }))
    useNextDay(moveOn)
    useNeed({ lacks: isPast, get: moveOn })

    function tellGap(message: string): void {
      const gap = firstGap(table)
      if (gap) scrollToItem(gap.entry)
      toast(message)
    }

    async function reset(): Promise<void> {
      draft.clear()
      void row.remove()
      await draft.begin?.()
      table.reset()
      signers.clear()
      if (isNew) Object.assign(record, blank())
    }

    const form: RecordForm = {
      draft,
      checks: [
        [() => firstGap(table), () => firstGap(table)?.message ?? '', tellGap],
        [() => !site.present_addr, '请获取现场地址！'],
        [() => table.findings().length && !record.fix_date, '请选择计划整改日期！'],
        ...signers.checks,
      ],
      tell: toast,
      confirm: false,
      send: (ask, { longitude, latitude }) =>
        upload(ask, {
          ...rest(),
          ...asSent(table),
          check_lon: longitude,
          check_lat: latitude,
          present_lon: site.present_lon ?? '',
          present_lat: site.present_lat ?? '',
          local_creat_time: saved.at,
        }),
      done: '日常表单项目上传成功！',
      after() {
        // A correction keeps no draft, but the first inspection may have left one.
        void row.remove()
        refreshTasks(source.cp_guid)
      },
    }

    return () => (
      <WorkFormPage title={TITLE} item={work} form={form} onReset={reset}>
        <CounterpartHeader of={source}>
          <p>{checkTimeOf(source)}</p>
        </CounterpartHeader>
        <CheckItems table={table} body={body} />
        <Rectification table={table} record={record} earliest={isNew ? earliest : undefined} />
        <CellGroup inset title="现场情况">
          <SiteField site={site} />
          <CoInspectorField signers={signers} />
          <NoteField label="检查备注" placeholder="请填写备注" v-model={record.remark} />
        </CellGroup>
        <SignatureFields signers={signers} position={position} />
      </WorkFormPage>
    )
  },
  { props: ['work', 'position', 'source', 'found'] },
)
