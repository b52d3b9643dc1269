import { app } from '#requests'

// How far a declaration has come, and so which of its parts there are to show.

const state = app.DECLARATION_STATE
export const PASSED = [state.inspected, state.certified]
export const DECIDED = [state.certified, state.certificateRefused]
export const INSPECTED = [...PASSED, state.certificateRefused, state.inspectionFailed]
