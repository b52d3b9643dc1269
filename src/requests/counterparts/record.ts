import type { Sparse } from '../core/envelope'
import type { StoredPhoto } from '../core/photos'

/** A licence that a counterpart needs. Without pictures it hasn't been uploaded. */
export interface Licence
  extends Sparse<{
    /** Of this licence of this counterpart. */
    license_id: string | number
    license_sn: string
    release_date: string
    valid_date: string
    photolist: Pick<StoredPhoto, 'file_id' | 'file_path'>[]
    /** 0 and -1 may still be changed; others have been audited. */
    audit_state: number | string
  }> {
  license_name: string
}

// What is on file of a counterpart, in texts and in figures.
type Name = 'cp_name' | 'cp_full_name' | 'cp_type_name' | 'cp_statename' | 'risk_name' | 'doc_sn' | 'qrcode_url'
type Place = 'sanqu' | 'town' | 'address'
type People = 'responsor' | 'idno' | 'contactor' | 'telno' | 'telno1' | 'monitor1' | 'monitor2' | 'monitor_tel'
type Animals = 'anm_name' | 'anm_fullname' | 'anm_unit' | 'breed'
type Premises = 'credit_code' | 'immune_code' | 'product_code' | 'poo_clear_skill' | 'build_date' | 'note'
type Written = 'createuser' | 'create_time' | 'updateuser' | 'update_time'
type VetDrugTrade = 'SaleMedType' | 'bank_name' | 'bank_owner' | 'card_no'
type Size = 'cp_scale' | 'cp_area' | 'shed_area' | 'poo_temp_stock' | 'poo_daily' | 'pee_daily'
type Stock = 'shed_in' | 'shed_out' | 'shed_in_nengfan' | 'yfz_cl' | 'mz_cl'

/** A supervised party: a farm, a slaughterhouse, a shop, a broker. */
export interface Counterpart
  extends Sparse<
    Record<Name | Place | People | Animals | Premises | Written | VetDrugTrade, string> &
      Record<Size | Stock | 'longitude' | 'latitude', number | string> & {
        cp_type_id: number
        /** 1 for poultry farms that declare with fewer details. */
        iset: number
        /** Licences: 0 none required, 1 incomplete, 2 complete, 3 none uploaded. */
        lic_state: number
        // What these say depends on the type.
        attr1: string
        attr2: string
        attr3: string
        // Certificates, inspections and violations.
        shenbao_cz_cnt: number
        tznum: number
        vionum: number
        licenses: Licence[]
        photo_list: StoredPhoto[]
      }
  > {
  cp_guid: string
}
