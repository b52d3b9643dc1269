// The compiler knows the language of 2022 only, so that nothing slips in that the phones of users lack. These functions
// came into the language later than into the phones.

interface Array<T> {
  findLast(matches: (value: T, index: number) => unknown): T | undefined
  findLastIndex(matches: (value: T, index: number) => unknown): number
}

interface ReadonlyArray<T> extends Pick<Array<T>, 'findLast' | 'findLastIndex'> {}
