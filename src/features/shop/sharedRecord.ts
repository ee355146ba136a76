import { copyOf, keepChanges } from '@/common/values'

/**
 * A record that its form sends whole, while other phones may save it too. `save` reads it again before it sends: the
 * form keeps what the user has changed, and takes everything else as it is stored now.
 */
export function sharedRecord<Form extends object>(read: () => Promise<Form>) {
  /** As it was last read or saved here. Where the form differs, the user has changed it. */
  let known: Form

  return {
    load: async () => (known = await read()),
    async save<Answer>(form: Form, send: () => Promise<Answer>) {
      const stored = await read()
      Object.assign(form, keepChanges(copyOf(stored), known, form))
      known = stored
      const sent = copyOf(form)
      const answer = await send()
      known = sent
      return answer
    },
  }
}
