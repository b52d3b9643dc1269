import { ref } from 'vue'
import { HostedTabs, PageBar, TextButton } from '#blocks/page'
import { type Answers, call, defineScreen, link } from '#platform'
import { hasPrivilege } from '#requests'
import { isOfPlant } from './roles'

declare module '#platform' {
  interface Answers {
    /** Whether the storage-in record may still be changed. */
    is_tijiao(changeable: boolean): unknown
    /** It has been changed. */
    getdrk_detail(): unknown
  }
}

/** A storage-in record beside the collections that went into it. Whoever stores manure at the plant may change it. */
export default defineScreen<{ ruku_id: string | number }, Pick<Answers, 'is_tijiao' | 'getdrk_detail'>>(view => {
  const extras = { ruku_id: view.extras.ruku_id }
  const changeable = ref(false)

  view.functions({
    is_tijiao(may) {
      changeable.value = may
    },
    getdrk_detail: () => call('fwbs_rk_detail', 'getdrk_detail'),
  })

  const change = (): void => void view.open('pages/fw/fwbs_rk_form', { extras: { data_title: 'change', ...extras } })
  const right = () =>
    changeable.value &&
    isOfPlant() &&
    hasPrivilege('To_be_put_in_storage') && <TextButton onClick={change}>修改</TextButton>
  const tabs = [
    { title: '入库详情', ...link('pages/fw/fwbs_rk_detail', { extras }) },
    { title: '收集单详情', ...link('pages/fw/fwbs_rk_sjd_list_sub', { extras }) },
  ]

  return () => [<PageBar title="入库详情" v-slots={{ right }} />, <HostedTabs tabs={tabs} />]
})
