/** The backend's names for the couriers of an errand order. */
export type Way = 'zp' | 'dada' | 'jdk'
export type Marks = Record<Way, boolean>

export const noMarks: Marks = { zp: false, dada: false, jdk: false }

/** Delivery by the shop excludes the platforms; the platforms can be combined. */
export const toggleWay = (marks: Marks, way: Way): Marks =>
  way === 'zp' ? { ...noMarks, zp: !marks.zp } : { ...marks, zp: false, [way]: !marks[way] }

/** The code of the chosen platform, 3 for both; undefined while nothing is chosen. */
export function kindOf({ zp, dada, jdk }: Marks) {
  if (zp) return 'shop'
  if (dada) return jdk ? 3 : 1
  return jdk ? 2 : undefined
}
