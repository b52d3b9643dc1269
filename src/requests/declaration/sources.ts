import type { Sparse } from '../core/envelope'
import { area, get, quickGet } from '../core/operation'
import { getState } from '../core/session'

/** Where a farm's animals leave from, and how many it has. */
export const GetCpSbinfo = get<Sparse<{ address: string; cunlan: number | string }>>('Counterpart/GetCpSbinfo').by(
  (cp_guid: string) => ({ cp_guid }),
)

type FarmHeader = Record<
  'cp_name' | 'responsor' | 'risk_name' | 'telno' | 'address' | 'cp_type_name_abb' | 'cp_statename',
  string
>

export const GetCpInfo_jyform = quickGet<Sparse<FarmHeader>>('Counterpart/GetCpinfoforJysbForm').byAnyone(
  (cp_guid?: string) => ({ cp_guid }),
)

/** Animals that left the farm's pens, from which a declared number can be drawn. */
export const GetDiaochuList = get('Kestrav/GetDiaochuList').by(
  (
    PageSize: number,
    PageIndex: number,
    searchtxt?: string,
    startdate?: string,
    enddate?: string,
    shenbao_guid?: string,
  ) => ({ PageSize, PageIndex, searchtxt, startdate, enddate, shenbao_guid }),
)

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
export const GetShenbaoCallRecord = get<{ list: PhoneCall[] }>('Shenbao/GetShenbaoCallRecord').by(
  (PageSize: number, PageIndex: number, searchtxt?: string, enterflag?: 'wait_shenbao' | 'call_record') => ({
    PageSize,
    PageIndex,
    searchtxt,
    town: getState().town,
    enterflag,
    ...area(),
  }),
)

/** The owners of recent declarations, to pick one again. */
export const GetLastSbHzinfo = get('Shenbao/GetLastSbHzinfo', { seconds: 20 }).byAnyone(
  (PageSize?: number, PageIndex?: number) => ({ PageIndex, PageSize }),
)
