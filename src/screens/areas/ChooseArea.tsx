import { Cell, CellGroup, Icon } from 'vant'
import { ref } from 'vue'
import { Page, Retry } from '#blocks/page'
import { useRecord } from '#blocks/record'
import { defineScreen, storage } from '#platform'
import {
  app,
  getState,
  isSameId,
  LOGGED_OUT_SHORT,
  leavePlant,
  type PickerEntry,
  setWorkingArea,
  WORKING_AREA,
} from '#requests'
import { workplaceChanged } from './workplace'

/** The area whose records the user sees: the own one, or one below it. */
export default defineScreen(view => {
  const { area_id = '', area_name = '', area_level } = getState()
  const areas = useRecord(ask => ask(app.GetAreaTreeCombo_self, [area_id, 0], { wait: '', relogin: LOGGED_OUT_SHORT }))
  const own = (): PickerEntry =>
    areas.record?.find(({ value }) => isSameId(value, area_id)) ?? {
      value: area_id,
      text: area_name,
      children: areas.record,
    }
  /** From below the own area down to the one whose parts are shown. */
  const path = ref<PickerEntry[]>([])

  function choose({ value, text }: PickerEntry, below: number): void {
    setWorkingArea({ area_id: value, area_name: text, area_level: Number(area_level) + below })
    leavePlant()
    workplaceChanged()
    view.close()
  }

  view.onBack(() => path.value.pop() ?? false)

  const mark = (area: PickerEntry) => () =>
    area.value === storage.get(WORKING_AREA.id) && <Icon name="success" size={20} color="var(--van-primary-color)" />

  const part = (area: PickerEntry) =>
    area.children?.length ? (
      <Cell title={area.text} isLink onClick={() => path.value.push(area)} />
    ) : (
      <Cell
        title={area.text}
        clickable
        onClick={() => choose(area, path.value.length + 1)}
        v-slots={{ value: mark(area) }}
      />
    )

  return () => {
    const shown = path.value.at(-1) ?? own()
    return (
      <Page key={path.value.length} title="选择区域">
        <CellGroup inset>
          <Cell
            title={`${shown.text}（全部）`}
            clickable
            onClick={() => choose(shown, path.value.length)}
            v-slots={{ value: mark(shown) }}
          />
        </CellGroup>
        {!!shown.children?.length && <CellGroup inset>{shown.children.map(part)}</CellGroup>}
        {!areas.record && !areas.loading && <Retry onRetry={areas.load} />}
      </Page>
    )
  }
})
