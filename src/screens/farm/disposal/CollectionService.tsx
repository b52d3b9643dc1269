import { Button, Empty } from 'vant'
import { type FunctionalComponent, reactive } from 'vue'
import { Page } from '#blocks/page'
import { runtime } from '#platform'
import { alertFailed, app, asText, codeOf, lookup, never, useAsk } from '#requests'

/** Whether a disposal service collects the farm's dead animals, and its number. Until the server says so, none does. */
export function useCollectionService() {
  const ask = useAsk()
  const service = reactive({ collects: false, phone: '' })
  void ask(app.GetFarmWHHExist, [], { lost: reply => codeOf(reply) === -9 }).then(reply => {
    service.collects = codeOf(reply) === 1
  })
  void ask(app.GetFarmCallno, [], { ...lookup, lost: never, failed: alertFailed }).then(phone => {
    service.phone = asText(phone)
  })
  return service
}

export const CollectionService: FunctionalComponent<{ title: string; phone: string }> = ({ title, phone }) => (
  <Page title={title}>
    <Empty description="本场病死动物由无害化处理中心统一收集，请电话申报。">
      {phone && (
        <Button type="primary" icon="phone-o" onClick={() => runtime.dial(phone)}>
          {phone}
        </Button>
      )}
    </Empty>
  </Page>
)
