import { shallowReactive } from 'vue'

export interface ModalOptions {
  title?: string
  content?: string
  showCancel?: boolean
  cancelText?: string
  confirmText?: string
  confirmColor?: string
  /** Asks for a text, which comes back as `content`. */
  editable?: boolean
}

export interface ModalResult {
  confirm: boolean
  cancel: boolean
  content?: string
}

interface ChoiceOptions {
  items: string[]
  /** Index of the currently selected item. */
  current?: number
  title?: string
}

interface Dialog<Options, Result> {
  id: number
  options: Options
  answer: (result: Result) => void
}

/** Open dialogs, oldest first; the newest is on top. */
export const questions = shallowReactive<Dialog<ModalOptions, ModalResult>[]>([])
export const choices = shallowReactive<Dialog<ChoiceOptions, number>[]>([])
let lastId = 0

function open<Options, Result>(dialogs: Dialog<Options, Result>[], options: Options): Promise<Result> {
  return new Promise((resolve) => {
    const id = ++lastId
    const answer = (result: Result) => {
      const place = dialogs.findIndex((dialog) => dialog.id === id)
      if (place >= 0) dialogs.splice(place, 1)
      resolve(result)
    }
    dialogs.push({ id, options, answer })
  })
}

export const showModal = (options: ModalOptions) => open(questions, options)

/** The position of the chosen item, or -1 when the user closed the sheet. */
export const showActionSheet = (items: string[], current?: number, title?: string) =>
  open(choices, { items, current, title })

const CANCELLED: ModalResult = { confirm: false, cancel: true }

/** Cancels all open dialogs, for example when the sign-in ends. */
export function dismissDialogs() {
  for (const choice of [...choices]) choice.answer(-1)
  for (const question of [...questions]) question.answer(CANCELLED)
}

/** Closes what is open, as the back key does. True when there was something to close. */
export function closeTopDialog() {
  const choice = choices.at(-1)
  const question = questions.at(-1)
  if (choice) choice.answer(-1)
  else if (question && question.options.showCancel !== false) question.answer(CANCELLED)
  return Boolean(choice ?? question)
}
