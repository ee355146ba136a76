/** Who may bring an errand order, by the backend's names. */
export type Way = 'zp' | 'dada' | 'jdk'
export type Marks = Record<Way, boolean>

export const noMarks: Marks = { zp: false, dada: false, jdk: false }

/** The shop brings it alone; the platforms can be asked together. */
export const toggleWay = (marks: Marks, way: Way): Marks =>
  way === 'zp' ? { ...noMarks, zp: !marks.zp } : { ...marks, zp: false, [way]: !marks[way] }

/** The number of a platform, 3 for both; nothing while no way is marked. */
export function kindOf({ zp, dada, jdk }: Marks) {
  if (zp) return 'shop'
  if (dada) return jdk ? 3 : 1
  return jdk ? 2 : undefined
}
