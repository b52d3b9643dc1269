import { CellGroup } from 'vant'
import { defineComponent } from 'vue'
import { PickField, useChoices } from '#blocks/form'
import { app, aside } from '#requests'
import { choosesTown, type Inspecting } from './inspecting'
import { While } from './While'

/** The town whose officials are to issue the certificate, where the area lets the inspector say it. */
export const TownField = defineComponent(
  (props: { record: Inspecting }) => {
    const towns = useChoices(ask => ask(app.GetTownList, [], aside))
    return () => (
      <While holds={choosesTown(props.record)}>
        <CellGroup inset>
          <PickField label="指定出证地点" class="starred" choices={towns} v-model={props.record.cz_town} />
          <p class="inspection-caution">
            默认是登录账号的所属乡镇，指定出证地点后，该出证任务将由指定乡镇的监管人员完成，请谨慎操作！
          </p>
        </CellGroup>
      </While>
    )
  },
  { props: ['record'] },
)
