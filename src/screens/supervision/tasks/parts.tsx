import { Cell, CellGroup, Icon } from 'vant'
import type { FunctionalComponent } from 'vue'
import { Label } from '#blocks/list'
import { runtime } from '#platform'
import { type app, codeOf } from '#requests'
import { CounterpartHeader } from '#subjects/counterparts'
import { taskState } from './taskState'
import type { Presence } from './usePresence'
import './tasks.css'

// What the page of a task and that of an instant check are made of.

/** Leads to the counterpart's record. What stands in it is its first label. */
export const TaskHeader: FunctionalComponent<{ of: app.TaskDetail; onOpen: () => unknown }> = (
  { of, onOpen },
  { slots },
) => (
  <button type="button" class="task-header" aria-label={`监管对象 ${of.cp_name ?? ''}`} onClick={onOpen}>
    <CounterpartHeader
      of={{ ...of, telno: null }}
      v-slots={{
        labels: () => [slots.default?.(), of.task_status_name && <Label {...taskState(of.task_status_name)} />],
      }}
    />
    <Icon name="arrow" aria-hidden="true" />
  </button>
)
TaskHeader.props = ['of', 'onOpen']

interface OnSiteProps {
  presence: Presence
  telno?: string | null
  /** Between the place in words and its figures. */
  joint: string
}

/** Telephone, position and the code at the gate. */
export const OnSite: FunctionalComponent<OnSiteProps> = ({ presence, telno, joint }) => {
  const { place, notLocated, verdict, locked } = presence
  const figures = [
    <span class="task-figure">经度：{place.longitude}</span>,
    ' ',
    <span class="task-figure">纬度：{place.latitude}</span>,
  ]
  // A browser has no words for a place but its figures.
  const found = place.address.includes(place.longitude) ? figures : [place.address, joint, figures]
  const position = place.longitude ? found : notLocated ? '获取百度定位位置信息失败' : '获取位置中...'
  const scanning = () => [
    '二维码扫描',
    verdict && <span class={verdict.passed ? 'task-good' : 'task-bad'}>（{verdict.text}）</span>,
  ]
  return (
    <CellGroup inset class="task-site">
      {telno && <Cell icon="phone-o" title={telno} isLink onClick={() => runtime.dial(telno)} />}
      <Cell
        icon="location-o"
        clickable
        onClick={presence.locate}
        v-slots={{ title: () => position, 'right-icon': () => <Icon name="replay" class="van-cell__right-icon" /> }}
      />
      {presence.isAsked && (
        <Cell
          icon="scan"
          label={locked ? '扫描监管对象的二维码后才能打开表单' : undefined}
          isLink
          onClick={presence.scan}
          v-slots={{ title: scanning }}
        />
      )}
    </CellGroup>
  )
}

interface WorkRowProps {
  item: app.WorkItem
  /** Nothing may be opened yet. */
  locked: boolean
  /** Its record waits on this phone. */
  unsent: boolean
  /** What it says when its form is still open, and when it is sent. */
  flags: readonly [open: string, done: string]
  onOpen: () => unknown
  /** Has no screen to open. */
  ends?: boolean
}

/** One work item. What stands in it comes before its name. */
export const WorkRow: FunctionalComponent<WorkRowProps> = (
  { item, locked, unsent, flags, onOpen, ends },
  { slots },
) => {
  const done = codeOf(item.check_state) === 1
  return (
    <div class="task-work">
      {slots.default?.()}
      <button type="button" disabled={locked || ends} onClick={onOpen}>
        <span>{item.work_name}</span>
        <span class={done ? 'task-good' : 'task-bad'}>{unsent ? '（未提交）' : flags[Number(done)]}</span>
        <Icon name={locked ? 'lock' : 'arrow'} style={ends ? { visibility: 'hidden' } : undefined} aria-hidden="true" />
      </button>
    </div>
  )
}
WorkRow.props = ['item', 'locked', 'unsent', 'flags', 'onOpen', 'ends']
