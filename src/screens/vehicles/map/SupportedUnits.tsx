import { Page, TextButton } from '#blocks/page'
import { dial } from '#blocks/phone'
import { defineScreen } from '#platform'
import { settings } from '#settings'
import { SUPPORTED_UNITS } from './supported'
import './supported.css'

/** The positioning units that a carrier can buy, and whom to ask about them. */
export default defineScreen(() => () => (
  <Page title="适配车载GPS">
    <div class="card supported-units">
      <table>
        <thead>
          <tr>
            {['生产厂家', '品牌型号', 'GPS 类型', '备注'].map(heading => (
              <th>{heading}</th>
            ))}
          </tr>
        </thead>
        {Object.entries(SUPPORTED_UNITS).map(([maker, models]) => (
          <tbody>
            {models.map((cells, place) => (
              <tr>
                {!place && <td rowspan={models.length}>{maker}</td>}
                {cells.map(text => (
                  <td>{text}</td>
                ))}
              </tr>
            ))}
          </tbody>
        ))}
      </table>
    </div>
    <p class="card">
      为保证设备和平台兼容，车辆承运人采购安装GPS前可拨打服务电话：
      <TextButton onClick={() => dial(settings.unitServicePhone, /\d/)}>{settings.unitServicePhone}</TextButton>
    </p>
  </Page>
))
