import { Tag } from 'vant'
import type { FunctionalComponent } from 'vue'
import type { app } from '#requests'
import './header.css'

interface CounterpartHeaderProps {
  of: Pick<app.CheckHeader, 'cp_type_name' | 'cp_name' | 'risk_name' | 'responsor' | 'telno' | 'address'>
}

/** Whom a task or a check is about. Slots: `name` follows the name, `tags` the tags, and the default one adds lines. */
export const CounterpartHeader: FunctionalComponent<CounterpartHeaderProps> = ({ of }, { slots }) => (
  <section class="card counterpart-header" aria-label="监管对象">
    <span class="counterpart-header-type">{of.cp_type_name}</span>
    <div>
      <h2>
        {of.cp_name}
        {slots.name?.()}
      </h2>
      <p class="counterpart-header-tags">
        <Tag plain type="warning">{`${of.risk_name || ' '} 级`}</Tag>
        {of.responsor && (
          <Tag plain type="primary">
            {of.responsor}
          </Tag>
        )}
        {slots.tags?.()}
        {of.telno && <span>{of.telno}</span>}
      </p>
      <p>地址：{of.address}</p>
      {slots.default?.()}
    </div>
  </section>
)
CounterpartHeader.props = ['of']
