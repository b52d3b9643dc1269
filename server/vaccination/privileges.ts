/*
 * Grants vaccinators and officials a common set of privileges, gives vaccinators two more, and
 * adds a further account of type YM.
 */
import { addAccount } from '../account/accounts'
import { addPrivileges } from '../core'

addPrivileges(['vaccinators', 'officials'], {
  list: `
    sanhu_input immune_input immune_input_offline ym_inlist ym_outlist ym_wastelist ym_indetail ym_outdetail ym_store
    eb_inlist eb_outlist eb_wastelist eb_indetail eb_outdetail eb_store
  `,
})

addPrivileges('vaccinators', { list: 'counterpart_grid farmdoc_sum' })

/** Shares the phone with `ym`. */
addAccount('ym2', 'YM', '白防疫', '防疫员')
