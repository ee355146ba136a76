/**
 * Reads the order again as part of a request, so that the mask covers both. Whatever the reviewer changed during an
 * unmasked reading, its answer would undo.
 */
export async function thenReload<Answer>(request: Promise<Answer>, reload?: () => Promise<void>) {
  const answer = await request
  await reload?.()
  return answer
}
