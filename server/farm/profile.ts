/*
 * Changes the kind of animal that a farm keeps, on the farm and on its accounts alike.
 */
import type { app } from '#requests'
import { accounts } from '../account/accounts'
import { answer, enveloped, Refusal } from '../core'
import { farms } from '../counterparts/counterparts'
import { kindOf } from '../reference/animals'

answer({
  'GET /api/Counterpart/GetUpdateAnmtype': enveloped<typeof app.GetUpdateAnmtype>(asked => {
    const anm_name = kindOf(asked.value('anm_type_id'))
    const farm = farms(asked).find(({ cp_guid }) => cp_guid === asked.value('cp_guid'))
    if (!farm || !anm_name) return new Refusal('养殖场或动物种类不存在！')
    const keepers = accounts(asked).users.filter(({ cp_guid }) => cp_guid === farm.cp_guid)
    // Both hold their own copy of these two fields, so they are written together. `stockOf` reads
    // the farm's kind: for anything but 猪 its sow figures become 0.
    for (const one of [farm, ...keepers]) Object.assign(one, { anm_name, anm_fullname: `动物/${anm_name}` })
    return undefined
  }),
})
