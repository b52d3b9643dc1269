import * as core from './operation'

// The actions of slaughterhouses and checkpoints answer with an empty body where the others write null.
export const get: typeof core.get = (path, options) => core.get(path, { emptyIsNull: true, ...options })
export const post: typeof core.post = (path, options) => core.post(path, { emptyIsNull: true, ...options })
export const quickGet: typeof core.quickGet = path => get(path, { seconds: 10 })
export const quickPost: typeof core.quickPost = path => post(path, { seconds: 10 })
