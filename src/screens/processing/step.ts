import type { SlotsType, VNodeChild } from 'vue'
import type { app } from '#requests'

/** What the processing screen is opened with. */
export interface Opened {
  shenbao_guid: string
  cert_no?: string
  /** The work list from which the user comes; it says what they want to do. */
  data_title?: string
  /** The menu entry that opened that list. */
  czid?: string
  data_id?: string | null
}

/** A step is a whole page, and exists only while its declaration is there and waits for it. */
export interface StepProps {
  record: app.Declaration
}

export type StepSlots = SlotsType<{
  /** The declaration so far, which stands above the step's fields. */
  default?: () => VNodeChild
  /** The buttons of the title bar. */
  right?: () => VNodeChild
}>
