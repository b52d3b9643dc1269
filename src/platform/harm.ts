/** Taken away for good, left unfinished, or turned down. */
const HARM = /删除|清[空除]|撤|取消|拒|不受理|不通过|无效|作废|放弃|丢失|离开/

/**
 * Whether a yes does harm. A plain one does what the question says, and not what stands behind it. A button with words of its own
 * does what these say.
 */
export const doesHarm = (yes: string, question: string): boolean =>
  HARM.test(/^[是确]/.test(yes) ? question.replace(/？[^？]*$/, '') : yes)
