import { Button } from 'vant'
import { blankOrZero, emptying, FormPage, type RecordForm, required, type Submitting } from '#blocks/form'
import { readUser } from '#blocks/menu'
import { call, defineScreen, type Screen, wait } from '#platform'
import { type Ask, asText, farmRecord, getState, isSameId, patience, quietly, useAsk, withoutZero } from '#requests'
import { placeOf } from './place'
import { firstOf, getFormData } from './record'
import { draw } from './rows'
import { shownFor } from './typeRules'
import { useFiling } from './useFiling'
import type { Variant } from './variant'
import './filing.css'

export interface Edited {
  /** The counterpart whose filing is changed; without it a new one is filed. */
  data_id?: string | number | null
}

/** The one form behind all filings, as a screen that is described by what it is told. */
export const filingForm = <Extras extends Edited = Edited>(describe: (extras: Extras) => Variant): Screen<Extras> =>
  defineScreen<Extras>(({ extras }) => {
    const variant = describe(extras)
    const { checks = [], isEmpty = blankOrZero, button = '完成' } = variant
    const cp_guid = withoutZero(extras.data_id)
    const filing = useFiling(variant, cp_guid)
    const { record, shown } = filing
    const ask = useAsk()
    const isOwnFarm = (): boolean => !!cp_guid && isSameId(cp_guid, getState().cp_guid)

    const form: RecordForm = {
      draft: filing.draft,
      checks: [required, ...checks.map(check => check(record, filing.stored))],
      confirm: variant.confirm ?? '确认监管对象备案信息是否无误。是否提交？',
      async send(ask, here) {
        const stored = filing.stored?.record
        const { longitude, latitude } = placeOf(here, stored)
        // The animals and the enterprise of a type that was given up stay behind. What a stored type hides goes back.
        const former = shownFor(firstOf(asText(stored?.cp_type_p)), shown)
        const sent = {
          ...record,
          ...(!shown.farm && { enterprise: former.farm ? '' : asText(stored?.enterprise) }),
          ...(!shown.kind && { anm_type_id_p: former.kind ? '' : asText(stored?.anm_type_id_p) }),
        }
        const filed = getFormData(sent, { cp_guid: cp_guid || '0', longitude, latitude })
        if (!stored) return variant.send(ask, { ...filed, ...variant.lacks })
        farmRecord.isChanged ||= isOwnFarm()
        // Not every server says in which area a counterpart lies. Where the form asks for it, it says so itself.
        return variant.send(ask, { ...filed, area_id: filed.area_id || (variant.lacks?.area_id ?? '') }, stored)
      },
      done: variant.done ?? '表单提交成功',
      async after() {
        variant.after?.(record)
        if (isOwnFarm()) await renewOwn(ask)
      },
    }

    const footer = ({ submit, busy }: Submitting) => [
      variant.clearable && (
        <Button class="filing-reset" disabled={busy} onClick={emptying(filing.reset)}>
          清空
        </Button>
      ),
      <Button type="primary" disabled={busy} onClick={submit}>
        {button}
      </Button>,
    ]

    return () => (
      <FormPage title={variant.title} form={form} rules={{ isEmpty }} from={filing.stored} v-slots={{ footer }}>
        <div class="filing">{draw(variant.parts, filing)}</div>
      </FormPage>
    )
  })

/** What the session says of the user's own farm goes into the next declaration, so the form closes only then. */
const renewOwn = (ask: Ask): Promise<unknown> =>
  Promise.race([
    // Of a keeper's other farm the user record says nothing. What doesn't come now is read at the home.
    readUser(ask, quietly).then(isRead => isRead && call('index-list-home', 'get_cp_info')),
    patience(),
  ]).finally(wait(''))
