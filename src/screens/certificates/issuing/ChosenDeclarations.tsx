import { CellGroup } from 'vant'
import { CountField, ShownField } from '#blocks/form'
import { Ends, Label } from '#blocks/list'
import { kindColour, STATE_COLOURS } from '#subjects/declaration'
import { countOf, type Issuing, isListedPoultry, type Rows } from './issuing'
import './issuing.css'

/** The declarations that the certificate covers, each with its number of animals. */
export const ChosenDeclarations = ({ record, rows }: { record: Issuing; rows: Rows }) => (
  <>
    {rows.map((row, place) => {
      const unit = row.zhonglei_unit ?? ''
      const mayChange = isListedPoultry(row) && !record.refuses && !record.pending
      return (
        <CellGroup
          key={row.shenbao_guid}
          inset
          title={place ? undefined : '申报信息'}
          role="group"
          aria-label={row.cp_name ?? ''}
        >
          <div class="row chosen-declaration">
            <span class="row-head">
              <strong>{row.cp_name}</strong>
              <Label text="待出证" colour={STATE_COLOURS.待出证} />
            </span>
            <span class="row-what">
              <Label text={[row.zhonglei, row.cz_cnt, unit].join('')} colour={kindColour(row.zhonglei)} />{' '}
              {['可出证', row.cz_left, unit].join('')}
            </span>
            {row.huozhu && <span>货主：{row.huozhu}</span>}
            <Ends left={`申请：${row.create_user ?? ''}`} right={row.create_time} />
          </div>
          {mayChange ? (
            <CountField
              label="出证数量"
              modelValue={countOf(record, row)}
              onUpdate:modelValue={count => Object.assign(record.counts, { [row.shenbao_guid]: count })}
              v-slots={{ extra: () => unit }}
            />
          ) : (
            <ShownField label="出证数量" value={`${countOf(record, row)} ${unit}`} />
          )}
        </CellGroup>
      )
    })}
  </>
)
