import { copyOf, keepChanges } from '@/common/values'

/**
 * A record that its form sends whole, while other phones may save it too. `save` reads it again before it sends: the
 * form keeps what the user has changed, and takes everything else as it is stored now. That time `read` gets the record
 * as it was known, so that it can end the save if another one has taken its place.
 */
export function sharedRecord<Form extends object>(read: (known?: Form) => Promise<Form>) {
  /** As it was last read or saved here. Where the form differs, the user has changed it. */
  let known: Form
  /**
   * As it was last sent without success. The backend may have stored it all the same, so a value that the user has put
   * back since is a change too, although it equals the known one.
   */
  let tried: Form | undefined

  return {
    /** The form as it was last sent, if the answer was lost or a refusal. */
    tried: () => tried,
    async load() {
      known = await read()
      tried = undefined
      return known
    },
    async save<Answer>(form: Form, send: () => Promise<Answer>) {
      const stored = await read(known)
      const merged = keepChanges(copyOf(stored), known, form)
      Object.assign(form, tried ? keepChanges(merged, tried, form) : merged)
      known = stored
      const sent = copyOf(form)
      tried = sent
      const answer = await send()
      known = sent
      tried = undefined
      return answer
    },
  }
}
