import { Button, CellGroup } from 'vant'
import {
  asCertificateNumber,
  CERTIFICATE_LENGTHS,
  LONGEST_CERTIFICATE,
  PlateField,
  SelectField,
  ShownField,
  TextField,
} from '#blocks/form'
import { alert } from '#platform'
import { app_qov } from '#requests'
import { CERTIFICATE_TYPES } from './fields'
import type { Texts } from './record'
import type { Lookups } from './useLookups'

interface CertificateFieldsProps {
  check: Texts
  lookups: Lookups
  /** The check was put aside under its number. */
  numberLocked: boolean
  /** The plate was declared together with the transport. */
  plateLocked: boolean
}

/** Where a check begins: the certificate and the vehicle, by either of which the consignment is found. */
export function CertificateFields({ check, lookups, numberLocked, plateLocked }: CertificateFieldsProps) {
  function cutTyped(text: string): string {
    const number = asCertificateNumber(text)
    if (number.length > LONGEST_CERTIFICATE) void alert(`检疫证号应是${CERTIFICATE_LENGTHS}`)
    return number.slice(0, LONGEST_CERTIFICATE)
  }

  const action = (text: string, run: () => unknown) => (
    <Button plain type="primary" onClick={run}>
      {text}
    </Button>
  )

  return (
    <CellGroup inset>
      <ShownField label="检查站" value={check.gljcz_name} />
      <SelectField
        v-model={check.quarantine_type}
        label="检疫证号类型"
        choices={CERTIFICATE_TYPES}
        placeholder="请选择"
        required
      />
      <TextField
        v-model={check.quarantine_no}
        label="检疫证号"
        placeholder={CERTIFICATE_LENGTHS}
        inputmode="numeric"
        formatter={cutTyped}
        required
        readonly={numberLocked}
      />
      <PlateField
        v-model={check.truck_no}
        label="车牌号"
        placeholder="请填写"
        usual=""
        required
        readonly={plateLocked}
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
