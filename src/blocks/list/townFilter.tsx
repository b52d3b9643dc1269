import { Button, CellGroup } from 'vant'
import { ref } from 'vue'
import { PickField, useChoices } from '#blocks/form'
import { Page } from '#blocks/page'
import { callIn, defineScreen, type Screen } from '#platform'
import { app, ownText, useAsk } from '#requests'

/** A screen that narrows lists to one town, which they read from the user's own text under this key. */
export const townFilter = (key: string, refresh: () => void): Screen =>
  defineScreen(view => {
    const ask = useAsk()
    const towns = useChoices(() => ask(app.GetTownList, []))
    const kept = ownText(key)
    const town = ref(kept.get())

    function search(wanted: string): void {
      kept.note(wanted)
      callIn(view.parent, 'hideQuery')
      callIn(view.parent, 'showBtn', !!wanted)
      refresh()
    }

    const buttons = () => [
      <Button onClick={() => search('')}>重置</Button>,
      <Button type="primary" onClick={() => search(town.value)}>
        查询
      </Button>,
    ]

    return () => (
      <Page v-slots={{ footer: buttons }}>
        <CellGroup inset>
          <PickField
            v-model={town.value}
            choices={towns}
            label="地区村镇筛选："
            labelWidth="7.5em"
            heading="地区村镇筛选"
            placeholder="地区村镇筛选"
          />
        </CellGroup>
      </Page>
    )
  })
