import dayjs from 'dayjs'
import type { FunctionalComponent } from 'vue'
import { Ends, Label } from '#blocks/list'
import type { app } from '#requests'
import { kindColour, STATE_COLOURS } from '#subjects/declaration'

/** Whose animals, how many, and how far they have come. */
export const Heading: FunctionalComponent<{ record: app.Declaration }> = ({ record: one }) => (
  <header class="card row">
    <span class="row-head">
      <strong>{one.huozhu || '（待定）'}</strong>
      <Label text={one.audit_state_name} colour={STATE_COLOURS[one.audit_state_name ?? '']} />
    </span>
    <span class="row-what">
      <Label text={one.cp_type_name_abb} colour={kindColour(one.cp_type_name_abb)} />{' '}
      <span class="record-warning">
        {Number(one.shenqing_cnt) ? `${one.shenqing_cnt} ${one.shenbao_unit}` : '待定'}
      </span>
    </span>
    <Ends left={one.create_user} right={one.create_time && dayjs(one.create_time).format('YYYY-MM-DD HH:mm')} />
    <span>{one.cp_address}</span>
  </header>
)
