// The vet-drug service. Its addresses and parameter names are this client's own choice ("SyUser/…", "SyOrder/…",
// "SyStock/…", "System/GetAreaTownTreeCombo"): they must match the server that is deployed.
export * from './areas'
export * from './orders'
export * from './stock'
export * from './tables'
export * from './terms'
