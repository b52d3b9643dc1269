/** Adds up what can be read as a number; a column without any has no sum. */
export function pageSum(cells: unknown[]): number | '-' {
  const figures = cells.map(cell => Number(cell ?? 0)).filter(figure => !Number.isNaN(figure))
  return figures.length ? figures.reduce((sum, figure) => sum + figure, 0) : '-'
}
