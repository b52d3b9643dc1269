import { defineComponent, type FunctionalComponent, ref, type SetupContext } from 'vue'
import { Label } from '#blocks/list'
import { PhotoPreview, type Shown } from '#blocks/photos'
import { type app, codeOf, serverFile } from '#requests'
import './counterpartHeader.css'

type Named = 'cp_name' | 'cp_type_name' | 'cp_statename' | 'risk_name' | 'lic_state' | 'qrcode_url'

export type Headed = Pick<app.Counterpart, Named | 'responsor' | 'telno' | 'address'>

const LICENCE_BADGES: Record<number, { colour: string; title: string }> = {
  1: { colour: '#007AFF', title: '证件不全' },
  2: { colour: '#ff8888', title: '证件齐全' },
  3: { colour: '#999', title: '证件未上传' },
}

/** Says by its colour whether the licences are there; nothing where none are required. */
export const LicenceBadge: FunctionalComponent<{ state: unknown }> = ({ state }) => {
  const badge = LICENCE_BADGES[codeOf(state) ?? 0]
  return badge ? (
    <span class="counterpart-licences" title={badge.title} style={{ background: badge.colour }}>
      证
    </span>
  ) : null
}
LicenceBadge.props = ['state']

/** Who a counterpart is and how to reach it. What stands in it follows the name. */
export const CounterpartHeader = defineComponent(
  (props: { of: Headed }, { slots }: SetupContext) => {
    const shown = ref<Shown>()

    const doorCode = (address: string) => (
      <button type="button" class="counterpart-code" onClick={() => (shown.value = { images: [address], place: 0 })}>
        <img src={address} alt="二维码" />
      </button>
    )

    return () => {
      const { cp_type_name, cp_name, lic_state, risk_name, responsor, cp_statename, telno, address, qrcode_url } =
        props.of
      return (
        <div class="card counterpart">
          <div class="counterpart-line">
            {cp_type_name && <span class="counterpart-type">{cp_type_name}</span>}
            <div>
              <h2>
                {cp_name}
                <LicenceBadge state={lic_state} />
              </h2>
              <p class="counterpart-labels">
                {slots.default?.()}
                <Label text={`${risk_name || ' '} 级`} colour="var(--van-warning-color)" />
                {responsor && <Label text={responsor} />}
                {cp_statename && <Label text={cp_statename} colour="var(--van-primary-color)" />}
              </p>
            </div>
          </div>
          <div class="counterpart-line">
            <div>
              <p>联系方式：{telno}</p>
              <p>地址：{address}</p>
            </div>
            {qrcode_url && doorCode(serverFile(qrcode_url))}
          </div>
          <PhotoPreview v-model:shown={shown.value} />
        </div>
      )
    }
  },
  { props: ['of'] },
)
