import type { VNode } from 'vue'

/** The control draws each wheel as a list without a name, whose lines are buttons; a list may hold only items. */
export const nameWheels =
  (...names: string[]) =>
  ({ el }: VNode): void => {
    for (const [place, name] of names.entries()) {
      Object.assign(el?.querySelectorAll('ul')[place] ?? {}, { role: 'group', ariaLabel: name })
    }
  }

/** Wheels can't show a day outside their range. Whoever has turned none of them, nor tapped on one, leaves what is `held`. */
export function useTurning(held: () => string | undefined) {
  let isTurned = false
  const turn = (): void => {
    isTurned = true
  }
  return {
    /** What the wheels are given. */
    heeding: { onChange: turn, onClickOption: turn },
    begin(): void {
      isTurned = false
    },
    isChosen: (): boolean => isTurned || !held(),
  }
}
