import { AreaFilter, Ends, ListFilter, type ListFunctions, ListPage, PAGE_SIZE, Row, TONES } from '#blocks/list'
import { defineScreen, link } from '#platform'
import { app_qov, codeOf } from '#requests'
import { useRegistry } from '../useRegistry'

const HAS_PHOTOS = { text: '图', colour: TONES.red }

/** The checkpoints of the working area. */
export default defineScreen<{ data_title?: string }, ListFunctions>(view => {
  const { data_title } = view.extras
  let [town, village] = ['', '']
  const checkpoints = useRegistry((ask, page, keyword) =>
    ask(app_qov.GetGLJCZList, [PAGE_SIZE, page, town, village, keyword]),
  )

  function narrow(ids: string): void {
    ;[town = '', village = ''] = ids.split(',')
    void checkpoints.restart()
  }

  const row = ({ gljcz_guid, ...checkpoint }: app_qov.CheckpointRow) => (
    <Row
      key={gljcz_guid}
      title={checkpoint.gljcz_name ?? ''}
      state={codeOf(checkpoint.has_photo) === 1 ? HAS_PHOTOS : undefined}
      onOpen={link('pages/qov/cp_gljc_detail_main', { extras: { data_title, gljcz_guid } })}
    >
      <Ends left={`联系人：${checkpoint.responsor || '暂无'}`} right={`电话：${checkpoint.gljcz_telno || '暂无'}`} />
      <span>所属单位：{checkpoint.unit_name}</span>
      <span>地址：{checkpoint.gljcz_address}</span>
    </Row>
  )

  const tools = () => [
    <AreaFilter tree={ask => ask(app_qov.GetTownAllFilter, [])} onChoose={narrow} />,
    <ListFilter search="输入检查站名称" onFind={checkpoints.find} />,
  ]

  return () => <ListPage list={checkpoints} unit="家" row={row} v-slots={{ tools }} />
})
