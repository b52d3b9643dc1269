import { Button, CellGroup } from 'vant'
import { ref } from 'vue'
import { PickField } from '../../blocks/form/PickField'
import { useChoices } from '../../blocks/form/useChoices'
import { Page } from '../../blocks/Page'
import { call, callIn, defineScreen, storage } from '../../platform'
import { GetTownList } from '../../requests/app'
import { useAsk } from '../../requests/ask'
import { lists, TOWN } from './lists'

/** Narrows the lists of officials to one town. */
export default defineScreen(view => {
  const ask = useAsk()
  const towns = useChoices(() => ask(GetTownList, []))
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
