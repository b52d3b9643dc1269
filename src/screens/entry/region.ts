import { storage } from '#platform'
import { asksQuickCode, provinceId } from '#requests'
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

/** An edition that doesn't ask for the region always starts in its own, or without one. */
export function presetRegion(): void {
  if (!asksRegion() && !asksQuickCode()) keepRegion(provinceId[settings.edition] ?? { area_id: '', area_name: '' })
}
