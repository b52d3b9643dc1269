import { Empty } from 'vant'
import { shallowRef } from 'vue'
import { Ends, Row, SwipeRow } from '#blocks/list'
import { Page } from '#blocks/page'
import { forget } from '#blocks/photos'
import { confirm, defineScreen, type NoExtras } from '#platform'
import { TITLE } from './fields'
import { type CheckPutAside, checksPutAside, removePutAside } from './putAside'

const nameOf = ({ truck_no }: CheckPutAside['content']): string => truck_no || '未填车牌号'

/** The checks that wait on this phone, the newest first. Whoever takes over the shift finds them too. */
export default defineScreen<NoExtras, { pulldownRefresh(): void }>(view => {
  const checks = shallowRef<CheckPutAside[]>([])
  function pulldownRefresh(): void {
    checks.value = checksPutAside().reverse()
  }
  view.functions({ pulldownRefresh })
  pulldownRefresh()

  const open = ({ keyguid }: CheckPutAside): void =>
    void view.open('pages/qov/fzzw_glfy_form', { extras: { keyguid, title: TITLE, data_title: 'glfy' } })

  async function remove({ keyguid, content }: CheckPutAside): Promise<void> {
    if (!(await confirm('确定删除这条暂存的检查记录吗？', { about: nameOf(content) }))) return
    // First the pictures: on a full phone they make the room for the shorter list.
    await forget(content.photos?.taken ?? [])
    removePutAside(keyguid)
  }

  function row(entry: CheckPutAside) {
    const { quarantine_no, anm_type_name, diaoyun_num, diaoyun_num_unit, gljcz_name, photos, mayBeStored } =
      entry.content
    return (
      <SwipeRow key={entry.keyguid} onDelete={() => remove(entry)}>
        <Row
          title={nameOf(entry.content)}
          state={{ text: mayBeStored ? '可能已提交' : '未提交' }}
          onOpen={() => open(entry)}
        >
          <Ends left={quarantine_no} right={[anm_type_name, diaoyun_num, diaoyun_num_unit].join(' ')} />
          <Ends left={gljcz_name} right={`照片 ${photos?.taken?.length ?? 0} 张`} />
        </Row>
      </SwipeRow>
    )
  }

  return () => <Page>{checks.value.length ? checks.value.map(row) : <Empty description="暂无暂存的检查记录" />}</Page>
})
