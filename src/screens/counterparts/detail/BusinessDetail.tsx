/*
 * Shows a business whose wording and stock lists depend on its type. The type from the opener
 * selects a kind at setup, the kind supplies labels and list pages, and the loaded record fills
 * them in. CounterpartPage provides the frame around the fields and links.
 */
import { RecordRows } from '#blocks/record'
import { defineScreen, link, type PageIn } from '#platform'
import type { app, Code } from '#requests'
import { businessKind } from './businessKinds'
import { CounterpartPage, type ForTask } from './CounterpartPage'
import { findingLinks, mayFile, type RecordLink, toFiling } from './links'
import { attributes, breedingSows, lines, officialsWithPhones } from './rows'
import { type DetailFunctions, type Sought, useCounterpart } from './useCounterpart'

interface Business extends Sought, ForTask {
  title?: string
  cp_type_id?: Code | null
}

/**
 * These rows are added only for kinds that have `produces` set.
 */
const PRODUCER = { SaleMedType: '兽药分类', bank_name: '开户银行', bank_owner: '银行户名', card_no: '银行卡号' }

/** A vet-drug shop, producer or clinic. Its labels go by the type that the opener names. */
export default defineScreen<Business, DetailFunctions>(view => {
  const { title, cp_type_id } = view.extras
  const counterpart = useCounterpart(view.extras)
  // Taken from the opener's extras and not from the loaded record, so the labels are settled
  // before the record arrives.
  const kind = businessKind(cp_type_id)
  const identity = { doc_sn: kind.code, responsor: kind.contact, telno: '联系方式', idno: kind.identity }
  // Key order is row order, so create_time stays last. Spreading a false `produces` adds no keys.
  const own = lines({ ...identity, ...(kind.produces && PRODUCER), create_time: '录入时间' }, '')

  function stockLink(enterId: string, title: string, list_page: PageIn<'pages/sy/'>): RecordLink {
    const extras = { enterId, type: cp_type_id ?? '', title, list_page }
    // Both stock links open the same container address, so `hosts` names the page that will stand
    // inside it.
    return { title, open: { ...link('pages/sy/common-main(list)', { extras }), hosts: `pages/sy/${list_page}` } }
  }

  // Stock entries are looked up by the counterpart's cp_guid, handed on as enterId.
  const links = (record: app.Counterpart): RecordLink[] => [
    stockLink(record.cp_guid, '入库记录', kind.stockIn),
    stockLink(record.cp_guid, '出库记录', kind.stockOut),
    ...findingLinks(record),
  ]

  // Attributes may be absent, in which case they add no rows and the fixed ones remain.
  const fields = (record: app.Counterpart) => (
    <RecordRows record={record} rows={[...own, ...(attributes(record) ?? []), breedingSows, ...officialsWithPhones]} />
  )

  return () => (
    <CounterpartPage
      title={title || '监管对象信息'}
      from={counterpart}
      edit={mayFile() && (({ cp_guid }) => toFiling(cp_guid, cp_type_id))}
      links={links}
      v-slots={{ default: fields }}
    />
  )
})
