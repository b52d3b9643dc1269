import { Button, CellGroup } from 'vant'
import {
  asCertificateNumber,
  CERTIFICATE_LENGTHS,
  type CertifiedRecord,
  LONGEST_CERTIFICATE,
  PlateField,
  SelectField,
  ShownField,
  TextField,
} from '#blocks/form'
import { alert } from '#platform'
import { app_qov } from '#requests'
import { CERTIFICATE_TYPES } from './fields'
import type { RoadCheck, Texts } from './record'
import type { Lookups } from './useLookups'

const TYPE = '检疫证号类型'

interface CertificateFieldsProps {
  check: Texts
  lookups: Lookups
  certified: CertifiedRecord<RoadCheck>
  /** The plate was declared together with the transport. */
  plateLocked: boolean
}

/** Where a check begins: the certificate and the vehicle, by either of which the consignment is found. */
export function CertificateFields({ check, lookups, certified, plateLocked }: CertificateFieldsProps) {
  function cutTyped(text: string): string {
    const number = asCertificateNumber(text)
    if (number.length > LONGEST_CERTIFICATE) void alert(`检疫证号应是${CERTIFICATE_LENGTHS}`)
    return number.slice(0, LONGEST_CERTIFICATE)
  }

  const type = () => CERTIFICATE_TYPES.entries.find(({ value }) => value === check.quarantine_type)

  const action = (text: string, run: () => unknown) => (
    <Button plain type="primary" onClick={run}>
      {text}
    </Button>
  )

  return (
    <CellGroup inset>
      <ShownField label="检查站" value={check.gljcz_name} />
      <SelectField
        modelValue={check.quarantine_type}
        onPick={([chosen]) => chosen && certified.choose('quarantine_type', chosen, TYPE, type()?.text)}
        label={TYPE}
        choices={CERTIFICATE_TYPES}
        placeholder="请选择"
        required
      />
      <TextField
        modelValue={check.quarantine_no}
        onUpdate:modelValue={certified.type}
        label="检疫证号"
        placeholder={CERTIFICATE_LENGTHS}
        inputmode="numeric"
        formatter={cutTyped}
        required
        {...certified.named('quarantine_no')}
      />
      <PlateField
        v-model={check.truck_no}
        label="车牌号"
        placeholder="请填写"
        required
        {...(plateLocked ? { readonly: true } : certified.named('truck_no'))}
      />
      <div class="field-actions">
        {app_qov.switchOf('QOV_CONFIG_GLFY_SMJS') === 1
          ? action('证号检索', lookups.byNumber)
          : [action('扫码', lookups.scan), action('解析', lookups.parse)]}
        {action('车牌检索', lookups.byPlate)}
      </div>
    </CellGroup>
  )
}
