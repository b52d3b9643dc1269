import { defineComponent, type FunctionalComponent } from 'vue'
import { PhotoStrip, storedByCategory } from '#blocks/photos'
import { Answer, ofCategory, RecordCard, RecordPart, RecordRows } from '#blocks/record'
import { useView } from '#platform'
import { codeOf, isAmong, useAsk } from '#requests'
import { CollectionMark } from './CollectionMark'
import { Hint } from './fields'
import {
  carrierRows,
  carrierSignature,
  FILING,
  FINAL_RESULT,
  FIRST_RESULT,
  FITTED_UNIT,
  paperRows,
  vehicleRows,
} from './rows'
import { Standing } from './Standing'
import type { Whereabouts } from './useWhereabouts'
import { CHECKS_HINT, carriesPigs, PAPERS, questionOf, type Vehicle } from './vehicle'

interface VehicleRecordProps {
  vehicle: Vehicle
  whereabouts: Whereabouts
  /** The list knows of trips that were recorded as problems. */
  hasProblems?: boolean
}

/** A registration as the carrier filed it, how the vehicle stands, and the audits that it has passed. */
export const VehicleRecord = defineComponent(
  (props: VehicleRecordProps) => {
    const ofVehicle = vehicleRows(useView(), useAsk(), props.whereabouts)
    return () => {
      const { vehicle } = props
      const marks = () => [
        codeOf(vehicle.isblack) === 1 && <span class="vehicle-stamp">黑名单</span>,
        <CollectionMark vehicle={vehicle} />,
      ]
      return [
        <RecordPart class="vehicle-head" title="车辆信息" v-slots={{ right: marks }}>
          <RecordRows record={vehicle} rows={[...carrierRows(vehicle), ...ofVehicle]} />
        </RecordPart>,
        <RecordCard record={vehicle} rows={PAPERS.flatMap(paperRows)} />,
        carriesPigs(vehicle) && <CheckItems vehicle={vehicle} />,
        vehicle.deliversign_list.length > 0 && <RecordCard record={vehicle} rows={[carrierSignature]} />,
        <Standing vehicle={vehicle} hasProblems={props.hasProblems} />,
        isAmong(vehicle.audit_state, [1, 2]) && (
          <RecordPart folds title="初审结果（点击此处查看详情）" note={vehicle.audit_time}>
            <RecordRows record={vehicle} rows={FIRST_RESULT} />
            <RecordRows record={vehicle} rows={FILING} title="备案信息" />
          </RecordPart>
        ),
        codeOf(vehicle.audit_state) === 2 && (
          <RecordPart folds title="终审结果（点击此处查看详情）" note={vehicle.final_audit_time}>
            <RecordRows record={vehicle} rows={FINAL_RESULT} />
            <RecordRows record={vehicle} rows={FITTED_UNIT} title="车载定位器信息" />
          </RecordPart>
        ),
      ]
    }
  },
  { props: ['vehicle', 'whereabouts', 'hasProblems'] },
)

/** The answers aren't kept: a registration is only taken, with its pictures, when all of them are yes. */
const CheckItems: FunctionalComponent<{ vehicle: Vehicle }> = ({ vehicle }) => (
  <RecordPart title="检查项目">
    <Hint text={CHECKS_HINT} />
    <RecordRows
      record={vehicle}
      rows={vehicle.check_items.map(({ item_id, item_ctt }, place) => {
        const photos = storedByCategory(ofCategory(vehicle.check_photo_list, Number(item_id)))
        return {
          label: questionOf(item_ctt, place),
          value: () => [
            <Answer of="是/否" is={vehicle.check_photo_list ? 1 : 0} />,
            photos.length > 0 && <PhotoStrip stored={photos} />,
          ],
        }
      })}
    />
  </RecordPart>
)
