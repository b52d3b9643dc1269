import { Button, Cell, CellGroup } from 'vant'
import { earTagKind } from '#blocks/earTags'
import { CountField, FoldingGroup, OptionField, TextField } from '#blocks/form'
import { useView } from '#platform'
import type { app } from '#requests'
import { animalOf, editEarTags } from '#subjects/declaration'
import { type Completion, checkErNum, isComplete, NO_VEHICLE } from './completion'
import { VehicleFields } from './VehicleFields'

interface CompletionFieldsProps {
  declared: app.Declaration
  completion: Completion
  /** The user typed a number of animals. A draft that is put back doesn't count as that. */
  counted?: (num: string) => unknown
}

/** The first part of an inspection. Only what the user does here clears other fields, so a draft is simply put back. */
export function CompletionFields({ declared, completion, counted }: CompletionFieldsProps) {
  const view = useView()
  const asked = checkErNum(declared, completion)
  const fill = (values: Partial<Completion>): unknown => Object.assign(completion, values)

  function count(num: string): void {
    fill({ num })
    counted?.(num)
  }

  function edit(): unknown {
    earTagKind.set(animalOf(declared))
    return editEarTags(view, { ernos_list: completion.sb_ernos }, sb_ernos => fill({ sb_ernos }))
  }

  const editor = () => (
    <Button size="small" type="primary" plain onClick={edit}>
      耳标编辑器
    </Button>
  )

  // The way of transport is sent with every inspection, also where nobody is asked for it.
  return (
    <FoldingGroup title="完善申报资料" v-show={!isComplete(declared)}>
      <CellGroup inset>
        <OptionField
          v-show={asked.transport}
          label="运载方式"
          list={10}
          spread
          preselect
          required={asked.transport}
          modelValue={completion.deliver_type}
          onUpdate:modelValue={deliver_type => fill({ deliver_type, ...NO_VEHICLE })}
        />
        {asked.plate && (
          <VehicleFields animal={animalOf(declared)} completion={completion} filed={asked.filingNumber} />
        )}
        {asked.count && (
          <CountField
            label="数量"
            placeholder="填写申报数量"
            required
            modelValue={completion.num}
            onUpdate:modelValue={count}
          />
        )}
        {asked.earTags && (
          <TextField
            label="耳标"
            class="starred"
            placeholder="填写申报耳标"
            readonly
            modelValue={completion.sb_ernos.replaceAll(';', '\n')}
            v-slots={{ button: editor }}
          />
        )}
        {!Object.values(asked).includes(true) && <Cell title="没有需要完善的资料" />}
      </CellGroup>
    </FoldingGroup>
  )
}
