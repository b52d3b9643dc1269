import { Button } from 'vant'
import { ref, watch } from 'vue'
import { Container, hosting, TabChoice, TextButton } from '#blocks/page'
import { type Address, call, defineScreen, hasScreen, link, relay, type Screen } from '#platform'
import type { RecordsShown } from '../recordList'
import type { FeverExtras } from './feverList'

/** Which list shows the records of a menu id; those of slaughterhouses unless it stands here. */
const LISTS = {
  cdjy_dycj_record: 'fzzw_list_cdjy_dycj',
  cdjy_dycj_tofinish: 'fzzw_list_cdjy_dycj',
  cdjy_zzj_record: 'fzzw_list_cdjy_zzj',
  jccj_record: 'fzzw_list_jccj',
  jccj_tofinish: 'fzzw_list_jccj',
  fzzw_zzj_record: 'fzzw_list_record',
  whh_record: 'fzzw_list_whh',
} as const

const listOf = (menu: string) => (menu in LISTS ? LISTS[menu as keyof typeof LISTS] : 'fzzw_list')

/** Samples that still wait for the laboratory's report, which several can have together. */
const REPORTS: Record<string, Address> = {
  fzzw_choujian_tofinish: 'pages/qov/fzzw_muti_choujian',
  jccj_tofinish: 'pages/qov/fzzw_muti_jccj',
}

/** A title over the records of one menu id, or of several that each have a tab. */
const frame = (tabsFor: (menu: string) => Record<string, string>, param_oneday?: string): Screen<FeverExtras> =>
  defineScreen<FeverExtras>(view => {
    const { title = '', data_title = '' } = view.extras
    const tabs = Object.entries(tabsFor(data_title))
    const menu = ref(tabs[0]?.[0] ?? data_title)
    const gathering = ref(false)
    watch(menu, () => {
      gathering.value = false
    })

    function toggle(): void {
      gathering.value = !gathering.value
      call(listOf(menu.value), 'showcheckbox', gathering.value)
    }
    view.onBack(() => gathering.value && toggle())

    function right() {
      const report = REPORTS[menu.value]
      return (
        report && (
          <TextButton disabled={!hasScreen(report)} onClick={toggle}>
            {gathering.value ? '取消' : '批量'}
          </TextButton>
        )
      )
    }
    const top = () => tabs.length > 0 && <TabChoice v-model={menu.value} tabs={tabs} />

    return () => {
      const extras = { param_oneday, ...view.extras, data_title: menu.value }
      const list = relay(`pages/qov/${listOf(menu.value)}`, { extras })
      return [
        <Container key={menu.value} title={title} {...list} v-slots={{ right, top }} />,
        gathering.value && (
          <footer class="page-footer">
            <Button type="primary" onClick={() => call(listOf(menu.value), 'confirm_checkbox')}>
              填写检测报告
            </Button>
          </footer>
        ),
      ]
    }
  })

/** All tests of a kind, and beside them those without a result. */
export const tests = frame(menu =>
  menu.endsWith('_record') ? { [menu]: '全部', [menu.replace(/record$/, 'tofinish')]: '检测中' } : {},
)

export const todayAtOrigin = frame(() => ({ cdjy_zzj_record: '症状检查', cdjy_dycj_record: '调运检测' }), 'today')
export const todayAtSlaughter = frame(
  () => ({ fzzw_zzj_record: '症状检查', fzzw_choujian_record: '批次抽检' }),
  'today',
)
export const todayElsewhere = frame(() => ({ jccj_record: '监测排查', whh_record: '无害化处理' }), 'today')

/** For an entry whose menu id says all. */
export const records = frame(() => ({}))

export const history = hosting<RecordsShown>(({ title = '', data_title = '' }) => ({
  title,
  ...link('pages/qov/fzzw_everyday', { extras: { data_title } }),
}))
