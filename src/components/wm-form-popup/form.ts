import { openPopup } from '@/platform/popup'
import type { TypingRules } from '../wm-form/props'
import WmFormPopup from './wm-form-popup.vue'

interface FormField<Key extends string = string> extends TypingRules {
  key: Key
  label?: string
  placeholder?: string
  /** Stands behind the text. */
  unit?: string
  /** A number has up to two decimals, unless `decimals` says otherwise. */
  type?: 'text' | 'number' | 'password' | 'textarea'
  /** The text to begin with. */
  value?: string
  /** Said when the text is missing. */
  required?: string
}

export interface Form<Key extends string = string> {
  title: string
  fields: FormField<Key>[]
  confirmText?: string
  cancelText?: string
  /** In place of the cancel button: goes on with empty texts. */
  skipText?: string
  /** The popup waits for it, and stays open with all that was typed when it fails. It shows what this changes in them. */
  submit?: (texts: Record<Key, string>) => unknown
  /** As of `useAction`: after a lost answer, the next try asks first. */
  countsTwice?: boolean
}

/** Asks for one or two texts. Nothing comes when the user cancels. */
export const openForm = <Key extends string>(form: Form<Key>) =>
  openPopup(WmFormPopup, form as Form) as Promise<Record<Key, string> | undefined>
