import { CellGroup } from 'vant'
import { defineComponent, type PropType, shallowReactive } from 'vue'
import { isIdentityCard, isPhone, pathOf, TextField, TreeField } from '#blocks/form'
import { toast } from '#platform'
import type { PickerEntry } from '#requests'
import { keptVillages, provideForOffline } from './provisions'
import { type Holder, queue } from './queue'

/** Who keeps the animals. The number of one who is `queued` already is his key, and stays. */
export const HolderFields = defineComponent({
  props: {
    holder: { type: Object as PropType<Holder>, required: true },
    queued: Boolean,
  },
  setup(props) {
    const villages = shallowReactive({ entries: keptVillages() })
    if (!villages.entries.length) void provideForOffline().then(() => (villages.entries = keptVillages()))

    function numberProblem(): string | undefined {
      const { telno } = props.holder
      if (!telno || props.queued) return undefined
      if (!isPhone(telno)) return '请输入正确的联系电话'
      return queue.find(telno) && '该联系电话已有暂存的免疫记录，请在“查看”中修改或上传'
    }

    function checkNumber(): void {
      const problem = numberProblem()
      if (problem) toast(problem)
    }

    function pick(path: PickerEntry[]): void {
      Object.assign(props.holder, { town: path[0]?.text, village: path.at(-1)?.text })
    }

    const chosenVillage = ({ town, village }: Holder) => (
      <TreeField
        label="所属乡镇村组："
        said="所属乡镇村组"
        placeholder="请选择"
        required
        choices={villages}
        modelValue={village && `${town}-${village}`}
        chosen={pathOf(villages.entries, [town, village]).at(-1)}
        onPick={pick}
      />
    )

    /** A phone that never got the list can't get it in the field either. */
    const typedVillage = (holder: Holder) => [
      <TextField v-model={holder.town} label="所属乡镇：" placeholder="所属乡镇" required />,
      <TextField v-model={holder.village} label="所属村组：" placeholder="所属村组" required />,
    ]

    return () => {
      const { holder } = props
      return (
        <CellGroup inset title="养殖户资料">
          <TextField v-model={holder.contactor} label="养殖户姓名：" placeholder="养殖户姓名" required />
          <TextField
            v-model={holder.telno}
            label="联系电话："
            placeholder="联系电话"
            type="tel"
            required
            readonly={props.queued}
            objection={numberProblem()}
            onBlur={checkNumber}
          />
          <TextField
            v-model={holder.idno}
            label="身份证号："
            placeholder="选填"
            objection={holder.idno && !isIdentityCard(holder.idno) ? '请输入正确的身份证号' : undefined}
          />
          {villages.entries.length ? chosenVillage(holder) : typedVillage(holder)}
          <TextField v-model={holder.address} label="详细地址：" placeholder="选填" />
        </CellGroup>
      )
    }
  },
})
