import type { Envelope } from '../core/envelope'
import { pick, post } from '../core/operation'

export interface OwnerAccount {
  username: string
  telno: string
  area_id: string
  idcard: string
  role: number
  gender: string
  family_addr: string
  password: string
}

/** A carrier signs up; nobody is logged in yet. A refusal says why in `result`, else in `msg`. */
export const PostAddUser_self = post<Envelope<string | number | null>>('Truck/PostAddUser_self').with(
  (owner: OwnerAccount) =>
    pick(owner, 'username', 'telno', 'area_id', 'idcard', 'role', 'gender', 'family_addr', 'password'),
)
