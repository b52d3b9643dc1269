import type { VNode } from 'vue'

/** The control draws each wheel as a list without a name, whose lines are buttons; a list may hold only items. */
export const nameWheels =
  (...names: string[]) =>
  ({ el }: VNode): void => {
    for (const [place, name] of names.entries()) {
      Object.assign(el?.querySelectorAll('ul')[place] ?? {}, { role: 'group', ariaLabel: name })
    }
  }
