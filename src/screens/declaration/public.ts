// What other subjects may use of this one.

export { animalOf, isPlatePending, slots } from './detail/declared'
export { AGENT_RESULTS, AGENTS, AGENTS_BLOCK, HERD_BLOCK, SINGLE_BLOCK } from './detail/inspected'
export { ProcessedDeclaration } from './detail/ProcessedDeclaration'
export { isIssued, issuer } from './detail/results'
export { TracedDeclaration } from './detail/TracedDeclaration'
export { FarmLinks, type Seen } from './FarmLinks'
export { kindColour, loadText, STATE_COLOURS } from './lists/colours'
export { CertificateTitle, classOf, DeclarationCard } from './lists/DeclarationCard'
export { useCertifiable } from './lists/useCertifiable'
export { SEARCH, useDeclarations } from './lists/useDeclarations'
export { editEarTags, pickEarTags, pickSlaughterhouse } from './pickers'
