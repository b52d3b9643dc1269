import { picker } from '#blocks/pickers'

interface ChosenVehicle {
  /** The full plate. */
  check_name: string
  /** Its `truck_guid`. */
  check_id: string
  /** Its filing number. */
  check_num: string
}

declare module '#platform' {
  interface Answers {
    set_chekced_truckno(vehicle: ChosenVehicle): unknown
  }
}

/** A registered vehicle whose plate begins with `pname_abb`, from the `server` that knows those. */
export const pickVehicle = picker('pages/clba_chose_list_main', 'set_chekced_truckno')
