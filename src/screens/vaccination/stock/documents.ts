import { documentDetail } from './DocumentDetail'
import { documentList } from './DocumentList'
import { earTagIn, earTagOut, earTagWaste, vaccineIn, vaccineOut, vaccineWaste } from './kinds'

export const vaccineInList = documentList(vaccineIn, 'pages/fyym/rk_detail')
export const vaccineInDetail = documentDetail(vaccineIn)
export const vaccineOutList = documentList(vaccineOut, 'pages/fyym/ck_detail')
export const vaccineOutDetail = documentDetail(vaccineOut)
export const vaccineWasteList = documentList(vaccineWaste, 'pages/fyym/ck_damaged_detail')
export const vaccineWasteDetail = documentDetail(vaccineWaste)

export const earTagInList = documentList(earTagIn, 'pages/fyym/ebrk_detail')
export const earTagInDetail = documentDetail(earTagIn)
export const earTagOutList = documentList(earTagOut, 'pages/fyym/ebck_detail')
export const earTagOutDetail = documentDetail(earTagOut)
export const earTagWasteList = documentList(earTagWaste, 'pages/fyym/ebck_damaged_detail')
export const earTagWasteDetail = documentDetail(earTagWaste)
