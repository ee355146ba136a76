import { ignoreFailure, NOT_SENT } from '@/common/failure'
import { copyOf, keepChanges } from '@/common/values'

/**
 * A record that its form sends whole, while other phones may save it too. `save` reads it again before it sends: the
 * form keeps what the user has changed, and takes everything else as it is stored now. That time `read` gets the record
 * as it was known, so that it can end the save if another one has taken its place. Fields that mean something only
 * `together` are kept or taken over as one.
 */
export function sharedRecord<Form extends object>(
  read: (known?: Form) => Form | Promise<Form>,
  together?: readonly string[],
) {
  /** As it was last read or saved here. Where the form differs, the user has changed it. */
  let known: Form
  /**
   * As it was last sent without success. The backend may have stored it all the same, so a value that the user has put
   * back since is a change too, although it equals the known one.
   */
  let tried: Form | undefined
  let loads = 0

  /** Reads again, and puts what the user has changed into the record as it is stored now. */
  async function renew(form: Form) {
    const stored = await Promise.resolve(known)
      .then(read)
      .catch((reason: unknown) => {
        ignoreFailure(reason)
        // The reading's failure must not pass for an answer to what the form sends.
        throw NOT_SENT
      })
    const merged = keepChanges(copyOf(stored), known, form, together)
    Object.assign(form, tried ? keepChanges(merged, tried, form, together) : merged)
    known = stored
    tried = undefined
  }

  async function send<Answer>(form: Form, request: () => Promise<Answer>) {
    const sent = copyOf(form)
    tried = sent
    const answer = await request()
    known = sent
    tried = undefined
    return answer
  }

  return {
    /** The form as it was last sent, if the answer was lost or a refusal. */
    tried: () => tried,
    async load() {
      const mine = ++loads
      const record = await read()
      // Ignore a stale response: the form shows the newest one.
      if (mine === loads) [known, tried] = [record, undefined]
      return record
    },
    /** The two steps of `save`, for a form that has more to ask in between. */
    renew,
    send,
    async save<Answer>(form: Form, request: () => Promise<Answer>) {
      await renew(form)
      return send(form, request)
    },
  }
}
