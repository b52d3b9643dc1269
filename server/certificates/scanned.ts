import type { app } from '#requests'
import { answer, Refusal, withStatus } from '../core'
import { certificateOf, isNumber } from './certificates'

/** The code on a certificate holds a web address that ends in its number, such as https://example.org/5101001235. */
answer({
  'GET /api/Shenbao/GetWebRecognizeResult': withStatus<typeof app.GetWebRecognizeResult>(asked => {
    const hege_no = /\d+$/.exec(asked.value('url'))?.[0] ?? ''
    const certificate = certificateOf(asked, hege_no)
    // The paper has its number before anything is entered here.
    if (!certificate && isNumber(hege_no)) return { jianyi_info: { hege_no } }
    if (!certificate) return new Refusal('未查询到该检疫合格证！')
    const [{ huozhu, cp_name, yongtu, cert_type, qiyun, daoda }] = certificate.declarations
    return {
      jianyi_info: {
        hege_no: certificate.hege_no,
        anm: certificate.anm_name,
        deliver_num: `${certificate.cz_cnt}（${certificate.anm_unit}）`,
        huozhu: huozhu || cp_name,
        yongtu,
        cert_type,
        deliver_from: qiyun,
        deliver_to: daoda,
      },
    }
  }),
})
