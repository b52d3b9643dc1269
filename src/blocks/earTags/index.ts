export * from './earTags'
