import { type Mark, TONES } from '#blocks/list'

const COLOURS: Record<string, string> = { 未执行: TONES.amber, 已完成: TONES.green }

/** How far a task has come, by the server's own words; all others mean that it is under way. */
export const taskState = (text: string): Mark => ({ text, colour: COLOURS[text] ?? TONES.teal })
