/** The star of a field that always holds something, or that has a check of its own: `<ChoiceField {...STARRED} />`. */
export const STARRED = { labelClass: 'van-field__label--required' }
