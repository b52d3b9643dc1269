/*
 * Answers what is known about a certificate number. Road checks, slaughter entry and self-test
 * exist for the SLAUGHTERED number only; others get an empty list or object.
 */
import { answer, lookup } from '../core'
import { declarations } from '../declaration/declarations'
import { roadChecks, SLAUGHTERED, selfTest, slaughterEntry } from './slaughtered'
import { declarationOf, ON_THE_ROAD } from './traced'

/** What carries a certificate number, besides its trip. */
answer({
  'GET /api/Truck/GetShenbaoInfoDetailByCno': lookup(asked => {
    const cert_no = asked.value('cert_no')
    const traced = [SLAUGHTERED, ON_THE_ROAD].includes(cert_no) && declarationOf(cert_no, asked.base)
    // An empty number is ruled out first, as it would otherwise match a declaration whose hege_no
    // is still empty.
    return traced || (declarations(asked).find(({ hege_no }) => cert_no && hege_no === cert_no) ?? {})
  }),
  'GET /api/Truck/GetListGLFYByJyzh': lookup(({ value }) => ({
    list: value('cert_no') === SLAUGHTERED ? roadChecks() : [],
  })),
  'GET /api/Truck/GetModelJinchangByJyzh': lookup(({ value }) =>
    value('cert_no') === SLAUGHTERED ? slaughterEntry() : {},
  ),
  'GET /api/Truck/GetModelFZZWByJyzh': lookup(({ value, base }) =>
    value('cert_no') === SLAUGHTERED ? selfTest(base) : {},
  ),
})
