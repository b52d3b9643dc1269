import type { FunctionalComponent } from 'vue'
import { Label, TONES } from '#blocks/list'
import { type app, codeOf } from '#requests'
import './counterpartHeader.css'

const LICENCE_BADGES: Record<number, { colour: string; title: string }> = {
  1: { colour: TONES.blue, title: '证件不全' },
  2: { colour: TONES.red, title: '证件齐全' },
  3: { colour: TONES.grey, title: '证件未上传' },
}

/** Says by its colour whether the licences are there; nothing where none are required. */
const LicenceBadge: FunctionalComponent<{ state: unknown }> = ({ state }) => {
  const badge = LICENCE_BADGES[codeOf(state) ?? 0]
  return badge ? (
    <span class="counterpart-licences" title={badge.title} style={{ background: badge.colour }}>
      证
    </span>
  ) : null
}

/** Who a counterpart is and how to reach it. Slots: more `labels`, more lines, and what stands `beside` the lines. */
export const CounterpartHeader: FunctionalComponent<{ of: Partial<app.Counterpart> }> = ({ of }, { slots }) => (
  <section class="card counterpart" aria-label="监管对象">
    <div class="counterpart-line">
      {of.cp_type_name && <span class="counterpart-type">{of.cp_type_name}</span>}
      <div>
        <h2>
          {of.cp_name}
          <LicenceBadge state={of.lic_state} />
        </h2>
        <p class="counterpart-labels">
          {slots.labels?.()}
          <Label text={`${of.risk_name || ' '} 级`} colour={TONES.amber} />
          {of.responsor && <Label text={of.responsor} />}
          {of.cp_statename && <Label text={of.cp_statename} colour={TONES.teal} />}
        </p>
      </div>
    </div>
    <div class="counterpart-line">
      <div>
        {of.telno && <p>联系方式：{of.telno}</p>}
        <p>地址：{of.address}</p>
        {slots.default?.()}
      </div>
      {slots.beside?.()}
    </div>
  </section>
)
