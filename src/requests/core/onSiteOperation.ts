import * as core from './operation'

// The actions of slaughterhouses and checkpoints answer with an empty body where the others write null.
export const get: typeof core.get = (path, build, options) => core.get(path, build, { emptyIsNull: true, ...options })
export const post: typeof core.post = (path, build, options) =>
  core.post(path, build, { emptyIsNull: true, ...options })
export const quickGet: typeof core.quickGet = (path, build) => get(path, build, { seconds: 10 })
export const quickPost: typeof core.quickPost = (path, build) => post(path, build, { seconds: 10 })
