// The vehicle service. Its addresses and parameter names are this client's own choice ("Truck/…", named after the
// operations): they must match the server that is deployed.
export * from './audits'
export * from './certificates'
export * from './owners'
export * from './slaughter'
export * from './tripLedger'
export * from './trips'
export * from './units'
export * from './vehicles'
