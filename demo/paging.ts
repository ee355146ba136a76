/** One page of rows (from 1), and the number of pages. */
export function pageOf<Row>(rows: Row[], page: unknown, size = 10) {
  const start = ((Number(page) || 1) - 1) * size
  return { list: rows.slice(start, start + size), count: Math.ceil(rows.length / size) }
}
