import { type ListFunctions, ListPage, Row, usePagedList } from '#blocks/list'
import { hosting, useRenewal } from '#blocks/page'
import { type Address, defineScreen, findView, link, openLink, relay } from '#platform'
import { app_qov, codeOf } from '#requests'

interface Chosen {
  /** The menu entry, which says what is recorded at the checkpoint. */
  data_title?: string
  /** The waiting transport that is to be checked there. */
  from_detail?: unknown
}

const FORMS: Record<string, { address: Address; title: string }> = {
  glfy: { address: 'pages/qov/fzzw_glfy_form', title: '公路检疫检查' },
  glfy_rizhi: { address: 'pages/qov/form_rizhi', title: '工作日志' },
}

export const frame = hosting<Chosen>(({ data_title, from_detail }) => ({
  title: '选择公路检查站',
  ...link('pages/qov/chose_gl_sub', { extras: { data_title, from_detail } }),
}))

/** The checkpoint at which a check is made or a log is written. Where there is only one, its form opens at once. */
export default defineScreen<Chosen, ListFunctions>(view => {
  const { data_title = 'glfy', from_detail } = view.extras

  // It would hand the same transport to the next check. Whether that was checked is said by the list of those that wait.
  if (from_detail) useRenewal(() => view.opener?.close())

  let isOpening = false
  let hasChosen = false

  /** A form that is told `tuichu` takes the chooser with it when it closes. */
  async function choose({ gljcz_guid, gljcz_name }: app_qov.CheckpointChoice, more?: { tuichu: '2' }): Promise<void> {
    const form = FORMS[data_title]
    if (!form || isOpening || findView<Address>(form.address)?.opener === view) return
    isOpening = hasChosen = true
    const extras = { gljcz_guid, data_title, gljcz_name, title: form.title, from_detail, ...more }
    await openLink(relay(form.address, { extras, reuse: true }), view)
    isOpening = false
  }

  const checkpoints = usePagedList({
    load: (ask, page, keyword) => ask(app_qov.getglList, [data_title, keyword, page, '']),
    rows: reply => reply,
    pageKey: '$CRM_kehuPage',
    relogin: '您的账号在其他地方登录了',
    // Whoever comes back from one checkpoint chooses the next himself: a tap on it also ended a search.
    loaded: ([first]) => first && codeOf(first.total) === 1 && !hasChosen && void choose(first, { tuichu: '2' }),
  })

  const row = (checkpoint: app_qov.CheckpointChoice) => (
    <Row key={checkpoint.gljcz_guid} title={checkpoint.gljcz_name} onOpen={() => choose(checkpoint)} />
  )

  return () => <ListPage list={checkpoints} search="输入检查站名称" searchOnLeaving row={row} />
})
