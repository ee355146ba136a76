import { copyOf, keepChanges } from '@/common/values'

/**
 * A record that its form sends whole, while other phones may save it too. `refresh` reads it again before that: the
 * form keeps what the user has changed, and takes everything else as it is stored now.
 */
export function sharedRecord<Form extends object>(read: () => Promise<Form>) {
  let loaded: Form

  return {
    load: async () => (loaded = await read()),
    async refresh(form: Form) {
      const stored = await read()
      Object.assign(form, keepChanges(copyOf(stored), loaded, form))
      loaded = stored
      return form
    },
  }
}
