import { position } from '#platform'

/**
 * Where pictures are taken, for forms that don't follow the position: one fix when they open, and another after each
 * picture. A bare line stands for no fix yet, two zeros for one that failed.
 */
export function usePoint(): () => string {
  let point = '|'
  async function locate(): Promise<void> {
    const fix = await position.fix()
    point = fix ? `${fix.longitude}|${fix.latitude}` : '0|0'
  }
  void locate()
  return () => {
    void locate()
    return point
  }
}
