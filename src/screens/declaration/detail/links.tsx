import type { View } from '#platform'
import { getState } from '#requests'
import { openVehicle, toSlaughterhouse, toTrip } from '#subjects/vehicles'
import { type DeclarationRow, plate } from './declared'
import { isIssued } from './results'

// Lines of a declaration that lead an official to other records.

/** A vehicle with a positioning unit can be followed. */
export const plateLink = (view: View): DeclarationRow => ({
  ...plate,
  open: one => one.imei && (() => openVehicle(view, one)),
})

export const destinationLink: DeclarationRow = {
  label: '到达地点',
  value: 'daoda',
  otherwise: '待定',
  open: ({ des_guid }) => toSlaughterhouse(des_guid),
}

/** The farm's detail is told from which declaration and menu entry the user comes. */
export interface Origin {
  shenbao_guid?: string
  czid?: string
}

export const farmLink = (view: View<Origin>): DeclarationRow => ({
  label: '养殖户',
  value: ({ cp_name }) => <span class={{ 'record-plain': getState().rolecode === 'JJR' }}>{cp_name}</span>,
  open({ cp_guid }) {
    const { shenbao_guid, czid } = view.extras
    const extras = { data_id: cp_guid ?? '', source: view.id, czid, shenbao_guid, start: 'click' } as const
    return () => view.open('pages/cp_detail_info', { extras })
  },
})

export const certificateLink: DeclarationRow = {
  label: '出证编号',
  value: 'hege_no',
  when: isIssued,
  open: ({ stz_guid, hege_no }) => stz_guid && hege_no && toTrip(stz_guid, hege_no),
}
