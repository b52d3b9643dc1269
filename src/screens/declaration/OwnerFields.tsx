import { CellGroup } from 'vant'
import type { FunctionalComponent } from 'vue'
import { TextField } from '#blocks/form'
import type { Declaring } from './declaring'

/** Whose the animals are. */
export const OwnerFields: FunctionalComponent<{ record: Declaring }> = ({ record }) => (
  <CellGroup inset>
    <TextField label="货主：" placeholder="货主" required v-model={record.huozhu} />
    <TextField label="货主身份证号：" placeholder="货主身份证号" maxlength={18} v-model={record.hz_idcard} />
    <TextField label="货主联系电话：" placeholder="货主联系电话" type="tel" required v-model={record.hz_telno} />
  </CellGroup>
)
