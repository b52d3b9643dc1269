import { storage } from '#platform'
import type { Code } from '../core/codes'
import type { Sparse } from '../core/envelope'
import { get } from '../core/operation'

type Drug = 'cpname' | 'spm' | 'jxname' | 'pzwh' | 'qyname' | 'specification' | 'minpackunit' | 'mintagunit'
type Batch = 'ph' | 'scrq' | 'sxrq'

/** A vet drug as the register of trace codes knows it. */
export type TracedProduct = Sparse<Record<Drug | Batch, string>>

export interface TraceReply {
  /** 1 the code of one package, 2 of a box; anything else isn't known, and `message` says why. */
  result: Code
  message?: string | null
  /** The product is the first row of the first table. */
  resultTable?: TracedProduct[][] | null
}

/** Anybody may ask. */
export const GetEwmMed = get<TraceReply>('AppBaseData/GetEwmInfo', {
  server: () => storage.get('$Lumek_server') ?? '',
}).with((ewm: string) => ({ ewm }))
