/** The star of a required field, for one that the form checks by a rule of its own: `<ChoiceField {...STARRED} />`. */
export const STARRED = { labelClass: 'van-field__label--required' }
