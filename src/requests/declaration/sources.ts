import type { Sparse } from '../core/envelope'
import { by, byAnyone, get, inArea, quickGet } from '../core/operation'
import { paged } from '../core/page'
import { getState } from '../core/session'

/** Where a farm's animals leave from, and how many it has. */
export const GetCpSbinfo = get<(cp_guid: string) => Sparse<{ address: string; cunlan: number | string }>>(
  'Counterpart/GetCpSbinfo',
  by('cp_guid'),
)

type FarmHeader = Record<
  'cp_name' | 'responsor' | 'risk_name' | 'telno' | 'address' | 'cp_type_name_abb' | 'cp_statename',
  string
>

export const GetCpInfo_jyform = quickGet<(cp_guid?: string) => Sparse<FarmHeader>>(
  'Counterpart/GetCpinfoforJysbForm',
  byAnyone('cp_guid'),
)

/** Animals that left the farm's pens, from which a declared number can be drawn. */
export const GetDiaochuList = get<
  (
    PageSize?: number,
    PageIndex?: number,
    searchtxt?: string,
    startdate?: string,
    enddate?: string,
    shenbao_guid?: string,
  ) => unknown
>('Kestrav/GetDiaochuList', by('PageSize', 'PageIndex', 'searchtxt', 'startdate', 'enddate', 'shenbao_guid'))

/** A farm has called to say that animals are to leave. */
export interface PhoneCall
  extends Sparse<{
    cp_guid: string
    cp_name: string
    shenbao_num: number | string
    telno: string
    call_time: string
    state_name: string
  }> {
  record_id: string
}

/** Declarations that came by phone. */
export const GetShenbaoCallRecord = get<
  (
    PageSize?: number,
    PageIndex?: number,
    searchtxt?: string,
    enterflag?: 'wait_shenbao' | 'call_record',
  ) => { list: PhoneCall[] }
>('Shenbao/GetShenbaoCallRecord', (...asked) => ({
  ...inArea('PageSize', 'PageIndex', 'searchtxt', 'enterflag')(...asked),
  town: getState().town,
}))

/** The owners of recent declarations, to pick one again. */
export const GetLastSbHzinfo = get<(PageSize?: number, PageIndex?: number) => unknown>(
  'Shenbao/GetLastSbHzinfo',
  paged(byAnyone('PageSize', 'PageIndex')),
  { seconds: 20 },
)
