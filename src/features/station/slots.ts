/** A stretch of the day; an end that is not chosen yet is empty. */
export interface TimeSlot {
  start: string
  end: string
}

/** From texts such as "08:00-20:00". There is always one row, since the button that adds more stands in it. */
export const slotsOf = (texts?: string[] | null): TimeSlot[] =>
  (texts?.length ? texts : ['']).map((text) => {
    const [start = '', end = ''] = text.split('-')
    return { start, end }
  })

export const isComplete = ({ start, end }: TimeSlot) => Boolean(start && end)

export const slotTexts = (slots: TimeSlot[]) =>
  slots.filter(isComplete).map(({ start, end }) => `${start}-${end}`)
