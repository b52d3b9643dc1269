import { Button, CellGroup } from 'vant'
import { ref } from 'vue'
import { PickField, useChoices } from '#blocks/form'
import { Page } from '#blocks/page'
import { call, callIn, defineScreen, storage } from '#platform'
import { app, useAsk } from '#requests'
import { lists, TOWN } from './lists'

/** Narrows the lists of officials to one town. */
export default defineScreen(view => {
  const ask = useAsk()
  const towns = useChoices(() => ask(app.GetTownList, []))
  const town = ref(storage.get(TOWN) ?? '')

  function search(wanted: string): void {
    storage.set(TOWN, wanted)
    callIn(view.parent, 'hideQuery')
    for (const { id } of lists) call(id, 'pulldownRefresh')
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
