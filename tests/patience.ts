/**
 * How long a test waits for what has to come. Nothing waits for the clock, so this only says when a machine is given up that
 * does other things too: there the first screen of a file alone may take half a minute until it is compiled.
 */
export const PATIENCE = 60_000
