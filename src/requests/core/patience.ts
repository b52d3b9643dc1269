/** On a bad network the client goes on after this time with what it has, and follows when the reply comes. */
export const patience = (): Promise<void> => new Promise(resolve => setTimeout(resolve, 8000))
