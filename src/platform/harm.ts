/** Taken away for good, or turned down. */
const HARM = /删除|清[空除]|撤|取消|拒|无效|放弃|丢失/

/** Whether a yes does harm. A plain one does what the question says, and a button with words of its own does what these say. */
export const doesHarm = (yes: string, question: string): boolean => HARM.test(/^[是确]/.test(yes) ? question : yes)
