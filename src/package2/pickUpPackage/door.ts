import type { DoorCode } from '@/common/api/records/station'

const MIDNIGHT = '00:00:00'

/** Only one of device number and link is kept; where the record has both, the link. */
export const doorOf = ({ door_dno, open_door_links, door_open_time, open_distance }: DoorCode) => ({
  hours: { start: door_open_time?.[0] ?? MIDNIGHT, end: door_open_time?.[1] ?? MIDNIGHT },
  distance: open_distance ?? '',
  link: open_door_links ?? '',
  number: open_door_links ? '' : (door_dno ?? ''),
})

export type Door = ReturnType<typeof doorOf>

export const requestOf = ({ hours, distance, link, number }: Door) => ({
  door_open_time: `${hours.start}|${hours.end}`,
  open_distance: distance,
  open_door_link: link,
  door_dno: number,
})
