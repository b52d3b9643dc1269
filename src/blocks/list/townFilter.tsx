import { Button, CellGroup } from 'vant'
import { ref } from 'vue'
import { PickField, useChoices } from '#blocks/form'
import { Page } from '#blocks/page'
import { callIn, defineScreen, type Screen, storage } from '#platform'
import { app, useAsk } from '#requests'

/** A screen that narrows lists to one town, which they read under this key. */
export const townFilter = (key: string, refresh: () => void): Screen =>
  defineScreen(view => {
    const ask = useAsk()
    const towns = useChoices(() => ask(app.GetTownList, []))
    const town = ref(storage.get(key) ?? '')

    function search(wanted: string): void {
      storage.set(key, wanted)
      callIn(view.parent, 'hideQuery')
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
