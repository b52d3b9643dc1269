import { Icon } from 'vant'
import { Row } from '#blocks/list'
import { link } from '#platform'
import type { app_truck } from '#requests'
import './linked.css'

/** The checkpoints that a transport has passed. */
export const RoadChecks = ({ checks }: { checks: app_truck.RoadCheck[] }) => (
  <div class="road-checks">
    {checks.map(({ fzzw_guid, ...check }) => (
      <Row
        key={fzzw_guid}
        title={check.gljcz_name}
        onOpen={link('pages/qov/fzzw_detail_glfy', { extras: { fzzw_guid } })}
      >
        <span>
          <Icon name="description-o" /> 证物相符 <b>{check.result_zhengwu_text}</b>，现场消毒{' '}
          <b>{check.result_xianchang_text}</b>，是否放行 <b>{check.result_fangxing_text}</b>
        </span>
        <span>
          <Icon name="clock-o" /> {check.input_time}
        </span>
      </Row>
    ))}
  </div>
)
