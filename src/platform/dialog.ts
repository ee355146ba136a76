import { shallowReactive } from 'vue'

export interface ModalOptions {
  title?: string
  content?: string
  showCancel?: boolean
  cancelText?: string
  cancelColor?: string
  confirmText?: string
  confirmColor?: string
  /** Asks for a text, which comes back as `content`. */
  editable?: boolean
  placeholderText?: string
}

export interface ModalResult {
  confirm: boolean
  cancel: boolean
  content?: string
}

interface Question {
  id: number
  options: ModalOptions
  answer: (result: ModalResult) => void
}

interface Choice {
  id: number
  items: string[]
  answer: (index: number) => void
}

/** Open dialogs, oldest first; the newest is on top. */
export const questions = shallowReactive<Question[]>([])
export const choices = shallowReactive<Choice[]>([])
let lastId = 0

export function showModal(options: ModalOptions): Promise<ModalResult> {
  return new Promise((resolve) => {
    const id = ++lastId
    const answer = (result: ModalResult) => {
      questions.splice(
        questions.findIndex((question) => question.id === id),
        1,
      )
      resolve(result)
    }
    questions.push({ id, options, answer })
  })
}

/** The position of the chosen item, or -1 when the user closed the sheet. */
export function showActionSheet(items: string[]): Promise<number> {
  return new Promise((resolve) => {
    const id = ++lastId
    const answer = (index: number) => {
      choices.splice(
        choices.findIndex((choice) => choice.id === id),
        1,
      )
      resolve(index)
    }
    choices.push({ id, items, answer })
  })
}

/** Closes what is open, as the back key does. True when there was something to close. */
export function closeTopDialog() {
  const choice = choices.at(-1)
  const question = questions.at(-1)
  if (choice) choice.answer(-1)
  else if (question && question.options.showCancel !== false)
    question.answer({ confirm: false, cancel: true })
  return Boolean(choice ?? question)
}
