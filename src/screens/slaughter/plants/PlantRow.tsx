import { Ends, Row, TONES } from '#blocks/list'
import type { tzapp } from '#requests'

export const CATEGORY_COLOURS = new Map([
  ['A', TONES.green],
  ['B', TONES.amber],
  ['C', TONES.red],
])

export const PlantRow = ({ plant, open }: { plant: tzapp.Slaughterhouse; open: () => unknown }) => (
  <Row
    title={plant.cp_name}
    state={{ text: plant.tzc_leibie && `${plant.tzc_leibie}类`, colour: CATEGORY_COLOURS.get(plant.tzc_leibie ?? '') }}
    onOpen={open}
  >
    <Ends left={`联系人：${plant.responsor || '暂无'}`} right={`电话：${plant.telno || '暂无'}`} />
    <span>定点代码：{plant.doc_sn}</span>
    <span class="van-ellipsis">地址：{plant.address}</span>
  </Row>
)
