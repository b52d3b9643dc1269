import { storage } from '#platform'
import { app, asksQuickCode, provinceId } from '#requests'
import { settings } from '#settings'

/** The region whose server the client talks to. Only some editions have one. */
export interface Region {
  area_id: string
  area_name: string
}

export const asksRegion = (): boolean => settings.edition === 'KORPA'

export function keepRegion({ area_id, area_name }: Region): void {
  storage.set('$KORPA_areaid', area_id)
  storage.set('$KORPA_areaname', area_name)
}

/** The region of the last login, or else the one that the edition or an earlier choice gives. */
export function regionAtStart(): Region {
  if (!asksRegion() && !asksQuickCode()) keepRegion(provinceId[settings.edition] ?? { area_id: '', area_name: '' })
  const { area_id, area_name } = app.lastAccount.get()
  return {
    area_id: area_id || storage.get('$KORPA_areaid') || '',
    area_name: area_name || storage.get('$KORPA_areaname') || '',
  }
}
