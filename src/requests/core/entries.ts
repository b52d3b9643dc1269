/** One line of a picker; lists with several levels have children. */
export interface PickerEntry {
  value: string
  text: string
  /** The unit in which a kind of animal is counted. */
  unit?: string
  /** Is shown, and can't be chosen. */
  disabled?: boolean
  children?: PickerEntry[]
}

/** One line of an option list: its text is also its value. */
export interface Option {
  pname: string
}
