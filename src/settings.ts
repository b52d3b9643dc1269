import { DEFAULT_EDITION, type EditionFlag } from './editions'

/** An address of the stand-in server. A build for a real server has none: there, a service that isn't set is off. */
const atStandIn = (path = ''): string =>
  import.meta.env.VITE_DIRECTORY_SERVER ? '' : `${location.origin}/stand-in/main${path}`

/**
 * Everything that differs from one build to the next. Each value can be set in the environment of `npm run build`
 * under the name that stands beside it; without a directory server the client talks to its own stand-in.
 */
export const settings = {
  /** Which of the editions this build is (VITE_EDITION). */
  edition: (import.meta.env.VITE_EDITION ?? DEFAULT_EDITION) as EditionFlag,
  /** The version that the client reports, shown in the settings tab (VITE_VERSION). */
  version: text(import.meta.env.VITE_VERSION, '2.6.1'),

  /** Directory server that knows the business server of every region; no slash at the end (VITE_DIRECTORY_SERVER). */
  directoryServer: text(import.meta.env.VITE_DIRECTORY_SERVER, atStandIn()),
  /** Server that takes users' feedback; no slash at the end (VITE_FEEDBACK_SERVER). */
  feedbackServer: text(import.meta.env.VITE_FEEDBACK_SERVER, atStandIn()),
  /** Word that this server shares with its clients, who sign their requests with it (VITE_FEEDBACK_KEY). */
  feedbackKey: text(import.meta.env.VITE_FEEDBACK_KEY, ''),
  /** Insurance-filing server; with a slash at the end (VITE_INSURANCE_SERVER). */
  insuranceServer: text(import.meta.env.VITE_INSURANCE_SERVER, atStandIn('/')),
  /** Service that answers {"cip": public address, "cname": place}; empty asks nobody (VITE_ADDRESS_LOOKUP). */
  addressLookup: text(import.meta.env.VITE_ADDRESS_LOOKUP, atStandIn('/ip')),

  /** The password that the server gives a broker who signs up; the client tells it to him (VITE_INITIAL_PASSWORD). */
  initialPassword: text(import.meta.env.VITE_INITIAL_PASSWORD, 'q270948'),

  /** Phone number of the support line, shown on the login form (VITE_SUPPORT_PHONE). */
  supportPhone: text(import.meta.env.VITE_SUPPORT_PHONE, '400-000-0000'),
  /** Names the firm that supports the client, at the foot of the login form (VITE_FIRM_LINE). */
  firmLine: text(import.meta.env.VITE_FIRM_LINE, '技术支持：青林信息技术有限公司'),
  /** The Android app that shows the client, by its id and the fingerprint of the certificate that signs it (VITE_CLIENT_PACKAGE, VITE_CLIENT_CERTIFICATE); without both it gets no new version. */
  clientApp: {
    package: text(import.meta.env.VITE_CLIENT_PACKAGE, ''),
    certificate: text(import.meta.env.VITE_CLIENT_CERTIFICATE, ''),
  },
  /** Where iPhones get new versions; no slash at the end (VITE_APP_STORE). */
  appStore: text(import.meta.env.VITE_APP_STORE, 'https://apps.apple.com'),

  /** Map tiles, as addresses with {z}, {x} and {y}: one for each style, with blanks between them. Without any, maps are plain (VITE_MAP_TILES). */
  mapTiles: text(import.meta.env.VITE_MAP_TILES, '')
    .split(' ')
    .filter(Boolean),
  /** The coordinates in which the tiles are drawn, WGS84 or GCJ02 (VITE_MAP_SYSTEM). */
  mapSystem: text(import.meta.env.VITE_MAP_SYSTEM, 'WGS84'),
  /** The line that the provider of the tiles wants on every map (VITE_MAP_CREDIT). */
  mapCredit: text(import.meta.env.VITE_MAP_CREDIT, ''),
  /** Whom carriers call before they buy a positioning unit (VITE_UNIT_SERVICE_PHONE). */
  unitServicePhone: text(import.meta.env.VITE_UNIT_SERVICE_PHONE, '400-000-0001'),

  /** First two characters of the provinces whose pigs for slaughter go to a chosen slaughterhouse, with commas (VITE_SLAUGHTER_PROVINCES). */
  slaughterProvinces: text(import.meta.env.VITE_SLAUGHTER_PROVINCES, '青林').split(','),
  /** The character with which plates of the home province begin (VITE_PLATE_PROVINCE). */
  plateProvince: text(import.meta.env.VITE_PLATE_PROVINCE, '青'),
  /** The province that lets pigs from outside in by designated passages only (VITE_PASSAGE_PROVINCE). */
  passageProvince: text(import.meta.env.VITE_PASSAGE_PROVINCE, '东河省'),
  /** Provinces with a disposal app of their own, with commas (VITE_DISPOSAL_PROVINCES). */
  disposalProvinces: text(import.meta.env.VITE_DISPOSAL_PROVINCES, '青林省,东河省').split(','),
  /** Where the disposal apps of these provinces, and at last that of all others, are downloaded (VITE_DISPOSAL_SERVERS). */
  disposalServers: text(import.meta.env.VITE_DISPOSAL_SERVERS, Array(3).fill(atStandIn()).join()).split(','),
  /** Fingerprints of the certificates that sign them, in the same order; without one an app isn't installed (VITE_DISPOSAL_CERTIFICATES). */
  disposalCertificates: text(import.meta.env.VITE_DISPOSAL_CERTIFICATES, '').split(','),
  /** What an iPhone calls the disposal app (VITE_DISPOSAL_IDENTITY). */
  disposalIdentity: text(import.meta.env.VITE_DISPOSAL_IDENTITY, 'disposal'),
  /** Fingerprint of the certificate that signs the printing app; without it that isn't installed (VITE_PRINT_CERTIFICATE). */
  printCertificate: text(import.meta.env.VITE_PRINT_CERTIFICATE, ''),
  /** Word that the ear-tag scanner shares with the client, which proves with it who starts it (VITE_SCANNER_WORD). */
  scannerWord: text(import.meta.env.VITE_SCANNER_WORD, ''),
  /** Where the scanner is downloaded; without it from the business server (VITE_SCANNER_PACKAGE). */
  scannerPackage: text(import.meta.env.VITE_SCANNER_PACKAGE, ''),
  /** Fingerprint of the certificate that signs the scanner; without it that isn't installed (VITE_SCANNER_CERTIFICATE). */
  scannerCertificate: text(import.meta.env.VITE_SCANNER_CERTIFICATE, ''),
  /** The app that reports a vehicle's position from the driver's phone (VITE_TRACKING_PACKAGE). */
  trackingPackage: text(import.meta.env.VITE_TRACKING_PACKAGE, ''),
  /** Fingerprint of the certificate that signs it; without both it isn't installed (VITE_TRACKING_CERTIFICATE). */
  trackingCertificate: text(import.meta.env.VITE_TRACKING_CERTIFICATE, ''),
  /** The terms of use that vet-drug businesses accept; whoever runs the service answers for them (VITE_TERMS_OF_USE). */
  termsOfUse: text(import.meta.env.VITE_TERMS_OF_USE, atStandIn('/help/terms')),
  /** Where the help articles on lists stand; with a slash at the end (VITE_HELP_ARTICLES). */
  helpArticles: text(import.meta.env.VITE_HELP_ARTICLES, atStandIn('/help/')),
  /** Help article on declaring animals (VITE_HELP_DECLARATION). */
  helpDeclaration: text(import.meta.env.VITE_HELP_DECLARATION, atStandIn('/help/declaration')),
}

function text(value: unknown, otherwise: string): string {
  return typeof value === 'string' ? value : otherwise
}
