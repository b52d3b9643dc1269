import { Icon, Tabbar, TabbarItem } from 'vant'
import { computed, defineComponent, nextTick, reactive, ref, watch } from 'vue'
import { PageBar, TextButton, unsentRecords } from '#blocks/page'
import { type Address, call, findView, HostedView, isInFront, relay, useView, type View } from '#platform'
import { getState, leavePlant } from '#requests'
import { useErrlogReport } from './errlog'
import { areaButton, canScan, homeTitle, type LoginRole, mainScreenOf, titleOnReturn } from './mainScreens'
import { RoleBar } from './RoleBar'
import './main.css'

const TODO = 'pages/index-list-todo'

export interface MainFunctions {
  change_index_title(): void
  displayPoint(method: 'on' | 'off'): void
}

/** The client of somebody who is logged in: tabs, and over them where the user works. */
export const Main = defineComponent(() => {
  const view = useView<MainFunctions>()
  const { loginRole, home, todo } = mainScreenOf(getState().userType)
  const tabs: { path: Address; label?: string; icon: string }[] = [
    { path: home, label: '首页', icon: 'home-o' },
    { path: TODO, label: todo, icon: 'todo-list-o' },
    { path: 'pages/yzzixun_list_main', label: '资讯', icon: 'newspaper-o' },
    { path: 'setting', label: '设置', icon: 'setting-o' },
  ]
  const active = ref<Address>(home)
  // The to-do list is there from the start, for the dot of its tab.
  const opened = reactive(new Set<Address>([home, TODO]))
  const hasNews = ref(false)
  /** Whatever tab is open, a dot tells of what waits. */
  const isSeen = (path: Address): boolean => path === active.value || (path === TODO && !!todo)
  const place = reactive({ title: homeTitle(loginRole), area: areaButton(loginRole) })
  const title = computed(() =>
    active.value === home ? place.title : (tabs.find(({ path }) => path === active.value)?.label ?? ''),
  )

  /** Counted whenever the user is back here. */
  const unsent = computed(() => (isInFront(view) ? unsentRecords().length : 0))

  watch(
    () => isInFront(view),
    isSeen => isSeen && loginRole !== 'tz' && leavePlant(),
    { immediate: true },
  )

  useErrlogReport()

  async function open(path: Address): Promise<void> {
    // What didn't load the last time is tried again.
    if (!findView(path)) opened.delete(path)
    await nextTick()
    opened.add(path)
    active.value = path
    if (path === home) place.title = titleOnReturn(loginRole)
  }

  view.functions({
    change_index_title() {
      place.title = homeTitle(loginRole)
      place.area = areaButton(loginRole)
      if (loginRole !== 'truck' && loginRole !== 'QOV') call(TODO, 'pulldownRefresh')
    },
    displayPoint(method) {
      hasNews.value = method === 'on'
    },
  })

  const scan = () => view.open('pages/barcode_scanm', { id: 'pages/barcode_scanm' })

  const buttons = {
    left: () =>
      canScan(loginRole) && (
        <button type="button" class="page-back" aria-label="扫一扫" onClick={scan}>
          <Icon name="scan" size={22} />
        </button>
      ),
    right: () =>
      place.area !== undefined && (
        <button type="button" class="area-button" onClick={() => chooseArea(view, loginRole)}>
          {place.area}
        </button>
      ),
  }

  return () => [
    <PageBar title={title.value} back={false} v-slots={active.value === home ? buttons : {}} />,
    [...opened].map(path => (
      <section key={path} class="tab" hidden={path !== active.value}>
        <HostedView {...relay(path, { id: path })} covered={!isSeen(path)} />
      </section>
    )),
    unsent.value > 0 && (
      <footer class="page-footer role-bar">
        <TextButton class="unsent-bar" onClick={() => view.open('pages/unsent_records')}>
          有{unsent.value}条记录未提交
        </TextButton>
      </footer>
    ),
    // It names the farm too.
    <RoleBar key={place.title} />,
    <Tabbar modelValue={active.value} fixed={false} safeAreaInsetBottom onChange={path => open(path as Address)}>
      {tabs.map(
        ({ path, label, icon }) =>
          label && (
            <TabbarItem name={path} icon={icon} dot={path === TODO && hasNews.value}>
              {label}
            </TabbarItem>
          ),
      )}
    </Tabbar>,
  ]
})

function chooseArea(view: View, target: LoginRole): void {
  const { area_level, cp_guid } = getState()
  if (target === 'farmer') void view.open('pages/choose-farmer')
  else if (target === 'tz' && Number(area_level) >= 3 && !cp_guid) void view.open('tzpages/choose_cp_tuzai')
  else void view.open('pages/choose-area')
}
