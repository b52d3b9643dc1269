/*
 * Looks up a certificate number and shows the declaration together with the records linked to it.
 * A number in the extras is traced at once, unchecked, and hides the search box; a typed one must
 * be valid first. `searchEv` starts both loads together, and the page fills as replies arrive,
 * since it reads the reactive lookups while rendering.
 */
import { Empty, Loading } from 'vant'
import { ref } from 'vue'
import { isCertificateNumber, NO_CERTIFICATE_NUMBER } from '#blocks/form'
import { SearchLine } from '#blocks/list'
import { Page, Retry } from '#blocks/page'
import { alert, defineScreen } from '#platform'
import { type app, app_truck } from '#requests'
import { TracedDeclaration } from '#subjects/declaration'
import { LinkedRecords } from '../linked/LinkedRecords'
import { useLinkedRecords, useLookup } from '../linked/useLinkedRecords'
import './trace.css'

interface TraceExtras {
  /** Is traced at once; without it the user is asked for a number. */
  quarantine_no?: string
  /** These two are handed on to the farm's detail. */
  shenbao_guid?: string
  czid?: string
  title?: string
  data_title?: string
}

const PROMPT = '输入合格证查询'

/** Follows one certificate number from the declaration to the slaughterhouse. */
export default defineScreen<TraceExtras>(view => {
  const { quarantine_no } = view.extras
  const typed = ref('')
  // A count, not a flag: a new search may begin while an earlier one is running, and the loading
  // sign must last until both are done.
  const searches = ref(0)
  const traced = ref(quarantine_no ?? '')
  const declaration = useLookup(app_truck.GetShenbaoInfoDetailByCno)
  const linked = useLinkedRecords()

  async function searchEv(number: string): Promise<void> {
    // Kept apart from `typed`, so that a retry asks for the number that was traced even if the
    // field has been edited since.
    traced.value = number
    searches.value++
    await Promise.all([declaration.load(number), linked.load(number)])
    searches.value--
  }
  if (quarantine_no) void searchEv(quarantine_no)

  const search = (): unknown =>
    isCertificateNumber(typed.value) ? searchEv(typed.value) : alert(NO_CERTIFICATE_NUMBER)

  const box = () => <SearchLine v-model={typed.value} placeholder={PROMPT} button="查询" onSearch={search} />

  return () => {
    const { record, missing } = declaration
    // A linked record that failed to come counts as known through `hasAny`, because 未查询到记录 would
    // claim too much then. A declaration that failed leads to the retry instead.
    const isKnown = record?.shenbao_guid || linked.hasAny()
    return (
      <Page title="检疫证号追溯" v-slots={{ top: quarantine_no ? undefined : box }}>
        {record?.shenbao_guid && <TracedDeclaration view={view} record={record as app.Declaration} />}
        <LinkedRecords from={linked} />
        {searches.value > 0 && <Loading class="record-loading">正在加载...</Loading>}
        {!traced.value && <Empty image="search" description={PROMPT} />}
        {traced.value && !searches.value && missing && <Retry onRetry={() => searchEv(traced.value)} />}
        {traced.value && !searches.value && !missing && !isKnown && <Empty description="未查询到记录" />}
      </Page>
    )
  }
})
