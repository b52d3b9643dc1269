export * from './earTags'
export * from './ScanButton'
