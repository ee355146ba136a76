interface CheckboxState {
  id: string
  /** The name of its group. */
  name?: string
  value: boolean
}

declare module '@/platform/events' {
  interface AppEvents {
    wmCheckboxNew: CheckboxState
    wmCheckboxChange: CheckboxState
    /** Sets every box of a group. */
    wmCheckboxGroupChange: { name: string; value: boolean }
  }
}

export {}
