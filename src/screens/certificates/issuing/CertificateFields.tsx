import { CellGroup } from 'vant'
import { CertificateField, type Choices, SelectField, TapField } from '#blocks/form'
import { picker } from '#blocks/pickers'
import { useView } from '#platform'
import { switchOf } from '#requests'
import { CLASS_A, CLASS_B, fixedClass, type Issuing, type Rows } from './issuing'

const classes = {
  entries: ['动物产品A类', '动物产品B类', CLASS_A, CLASS_B].map(text => ({
    value: text,
    text,
    disabled: text.includes('产品'),
  })),
}

/** What is printed on the paper, and where it is handed out. */
export function CertificateFields({ record, rows, points }: { record: Issuing; rows: Rows; points: Choices }) {
  const view = useView()
  const scan = (): unknown =>
    picker('pages/hege_scan', 'writeHegeNo')(view, {}, cert_no => Object.assign(record, { cert_no }))

  return (
    <CellGroup inset title="出证回填">
      {switchOf('CERT_SCAN') === 1 ? (
        <TapField
          class="starred"
          label="出证编号 No."
          placeholder="点击扫描合格证"
          modelValue={record.cert_no}
          onTap={scan}
        />
      ) : (
        <CertificateField class="starred" label="出证编号 No." placeholder="出证编号" v-model={record.cert_no} />
      )}
      <SelectField
        class="starred"
        label="合格证分类"
        placeholder="点击选择合格证分类"
        choices={classes}
        readonly={!!fixedClass(rows)}
        v-model={record.hege_type}
      />
      {switchOf('SbMode') === 1 && (
        <SelectField
          class="starred"
          label="出证点"
          placeholder="点击选择出证点"
          choices={points}
          v-model={record.cz_point}
        />
      )}
    </CellGroup>
  )
}
