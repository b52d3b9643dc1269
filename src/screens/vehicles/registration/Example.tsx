import { Icon } from 'vant'
import { defineComponent, ref } from 'vue'
import { Sheet } from '#blocks/page'

interface Specimen {
  title: string
  paper: string
  lines: string[]
  /** The place of the line that is meant. */
  meant: number
}

const VEHICLE_LICENCE = {
  paper: '机动车行驶证',
  lines: ['号牌号码　某A12345', '住　　址　某省某市某县某镇', '核定载质量　4500 kg（填 4.5 吨）'],
}

/** By the field or the block of pictures that they explain. */
const SPECIMENS: Record<string, Specimen> = {
  owner_idcard: {
    title: '统一社会信用代码填写',
    paper: '营业执照',
    lines: ['统一社会信用代码　91XXXXXXXXXXXXXXXX', '名　　称　某某运输有限公司', '类　　型　有限责任公司'],
    meant: 0,
  },
  truck_load: { title: '荷载填写', ...VEHICLE_LICENCE, meant: 2 },
  2: { title: '行驶证所在地填写', ...VEHICLE_LICENCE, meant: 1 },
  4: {
    title: '道路运输经营许可证拍照',
    paper: '道路运输经营许可证',
    lines: ['某交运管许可　字 XXXXXXXXXXXX 号', '业户名称　某某运输有限公司', '经营范围　道路普通货物运输'],
    meant: 0,
  },
  5: {
    title: '道路运输证拍照',
    paper: '道路运输证',
    lines: ['某交运管　字 XXXXXXXXXXXX 号', '业户名称　某某运输有限公司', '车辆号牌　某A12345'],
    meant: 0,
  },
}

const LINE = 40

const drawn = ({ paper, lines, meant }: Specimen) => (
  <svg viewBox="0 0 360 210" role="img" aria-label={paper} font-size="15">
    <rect x="1" y="1" width="358" height="208" rx="10" fill="#f4f8f1" stroke="#9bb39a" />
    <text x="180" y="42" text-anchor="middle" font-size="20" font-weight="600">
      {paper}
    </text>
    {lines.map((line, place) => (
      <text x="22" y={90 + place * LINE}>
        {line}
      </text>
    ))}
    <rect x="12" y={68 + meant * LINE} width="336" height="34" rx="6" fill="none" stroke="#d92d20" stroke-width="2" />
  </svg>
)

/** A button that shows where on a paper something stands, if there is a specimen of it. */
export const Example = defineComponent(
  (props: { of: string | number }) => {
    const open = ref(false)
    return () => {
      const specimen = SPECIMENS[props.of]
      return (
        specimen && [
          <button
            type="button"
            class="vehicle-icon"
            aria-label={`${specimen.paper}示例`}
            onClick={() => (open.value = true)}
          >
            <Icon name="info-o" />
          </button>,
          <Sheet v-model:show={open.value}>
            <div class="vehicle-example">
              <h2>{specimen.title}示例</h2>
              {drawn(specimen)}
            </div>
          </Sheet>,
        ]
      )
    }
  },
  { props: ['of'] },
)
