import type { Routes } from '#platform'

const scanner = () => import('./Scanner')

/** One scanner under all the names by which others ask for one. */
export default {
  'pages/barcode_scanm': scanner,
  'pages/barcode_scan2': scanner,
  'pages/barcode_scan_hegezheng': scanner,
  'pages/barcode_scan_imei': scanner,
  'pages/barcode_scan_public': scanner,
  'pages/hege_scan': scanner,
  'pages/fw/barcode_scan': scanner,
  'pages/fyym/barcode_scan': scanner,
  'pages/qov/barcode_scan': scanner,
  'pages/barcode_scan': scanner,
  'pages/sy/barcode_scan': scanner,
  'sy/barcode_scan': scanner,
  'tzpages/barcode_scan': scanner,
} satisfies Routes
