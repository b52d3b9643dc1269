export interface Edition {
  appName: string
  appflag: string
  logoPath: string
  /** App Store product id. */
  iosAppURL: string
  /** Path of the update package on the business server, without its ending. */
  updateURL: string
  qrCodePath: string
  /** Action on the directory server that knows the business server of an area. */
  serverAPI: string
  appText: string
}

const PLATFORM_TEXT =
  '畜产品质量安全监管平台，联通省、市、县、乡四级动物卫生监督工作，覆盖养殖场、屠宰场、无害化处理中心、收集点和乡镇站所，实现养殖、防疫、检疫、无害化处理和屠宰的全程监管、视频监控与数据追溯。'
const VET_DRUG_TEXT =
  '兽药监管平台，对辖区内兽药的生产、经营、诊疗和使用各环节进行监管，每一件兽药出入库均可追溯，服务于兽药生产企业、持证药店、村级诊所和养殖户，并与国家兽药追溯平台对接。'
const TRANSPORT_TEXT = '根据国家非洲猪瘟防控的有关规定，生猪运输车辆必须备案并接受监管，以防止疫情跨区域传播。'

const edition = (
  appflag: string,
  appName: string,
  logoPath: string,
  updateURL: string,
  qrCodePath: string,
  iosAppURL: string,
  appText = '',
  serverAPI = 'GetServerAddr',
): Edition => ({ appName, appflag, logoPath, iosAppURL, updateURL, qrCodePath, serverAPI, appText })

export const editions = {
  PERO: edition(
    'PERO',
    'Pero+云平台',
    'img/logo.png',
    '/app/kestrav',
    'img/1531468827.png',
    'id1000000001',
    PLATFORM_TEXT,
  ),
  VANDU: edition(
    'VANDU',
    'Vandu',
    'img/logo2.png',
    '/app/kestrav_vandu',
    'img/1531468699.png',
    'id1000000002',
    PLATFORM_TEXT,
  ),
  LUMEK: edition(
    'LUMEK',
    'Lumek',
    'img/sy/logo1.png',
    '/app/lumek',
    'img/sy/lumek.png',
    'id1000000003',
    VET_DRUG_TEXT,
    'GetServerAddrFSY',
  ),
  FW: edition(
    'FW',
    '粪肥资源化利用',
    'img/fw/logo.png',
    '/app/lumek',
    'img/fw/fwzyhly.png',
    'id1000000003',
    VET_DRUG_TEXT,
  ),
  MERIX: edition('MERIX', 'Merix', 'img/merix.png', '/app/merix', 'img/1542456358.png', 'id1000000005', TRANSPORT_TEXT),
  DUNAV: edition(
    'DUNAV',
    'Dunav',
    'img/dunav.png',
    '/app/dunav',
    'img/1543237218.png',
    'id1000000006',
    TRANSPORT_TEXT,
    'GetDunavServerAddr',
  ),
  KORPA: edition('KORPA', 'Korpa', 'img/merix.png', '/app/korpa', 'img/1543462882.png', 'id1000000007', TRANSPORT_TEXT),
  BELTO: edition('BELTO', 'Belto', 'img/merix.png', '/app/belto', 'img/1545135118.png', 'id1000000008', TRANSPORT_TEXT),
  TOLVA: edition('TOLVA', 'Tolva', 'img/tolva.png', '/app/tolva', 'img/1551405411.png', 'id1000000009'),
  SIRKO: edition(
    'SIRKO',
    'Sirko',
    'img/merix.png',
    '/app/sirko',
    'img/1562246117.png',
    'id1000000010',
    TRANSPORT_TEXT,
    'GetSirkoServerAddr',
  ),
  GALI: edition('GALI', 'Gali+', 'img/gali.png', '/app/gali', 'img/1565321687.png', 'id1000000011', PLATFORM_TEXT),
  TOSK: edition('TOSK', 'Tosk', 'img/tosk.png', '/app/tosk', 'img/1566376526.png', 'id1000000012', PLATFORM_TEXT),
}

export type EditionFlag = keyof typeof editions

export const DEFAULT_EDITION: EditionFlag = 'TOLVA'
