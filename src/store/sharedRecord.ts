import { mustPass } from '@/common/checks'
import { ignoreFailure, isAnswerLost, NOT_SENT } from '@/common/failure'
import { copyOf, isFilled, isRecord, keepChanges } from '@/common/values'

/**
 * A record that its form sends whole, while other phones may save it too. `save` reads it again before it sends: the
 * form keeps what the user has changed, and takes everything else as it is stored now. If it then shows anything new,
 * the save ends, and the next one sends what the user has seen. That time `read` gets the record as it was known, so
 * that it can end the save if another one has taken its place. Fields that mean something only `together` are kept or
 * taken over as one. `living` fields, at any depth, change by themselves, such as a stock: they are no news.
 */
export function sharedRecord<Form extends object>(
  read: (known?: Form) => Form | Promise<Form>,
  together: readonly string[] = [],
  living: readonly string[] = [],
) {
  let last: {
    /** As it was last read or saved here. Where the form differs, the user has changed it. */
    known: Form
    /**
     * As it was last sent without success. The backend may have stored it all the same, so a value that the user has put
     * back since is a change too, although it equals the known one.
     */
    tried?: Form
    /**
     * The next reading may bring something new without another phone: the backend may have stored more than was sent, and
     * a value that changes with every reading must not end every save.
     */
    expectsNews?: boolean
  }
  let loads = 0

  /** What can be news: not the order of fields, nor a number that is text elsewhere, nor an empty value that is missing. */
  const textOf = (form: Form) =>
    JSON.stringify(form, (key, value: unknown) => {
      if (living.includes(key) || !isFilled(value)) return
      if (isRecord(value)) return Object.fromEntries(Object.entries(value).sort())
      return typeof value === 'number' ? String(value) : value
    })

  /**
   * Reads again, and puts what the user has changed into the record as it is stored now. Ends the save if the form then
   * shows anything that the user has not seen.
   */
  async function renew(form: Form) {
    const stored = await Promise.resolve(last.known)
      .then(read)
      .catch((reason: unknown) => {
        ignoreFailure(reason)
        // The reading's failure must not pass for an answer to what the form sends.
        throw NOT_SENT
      })
    const shown = textOf(form)
    const { known, tried, expectsNews } = last
    const merged = keepChanges(copyOf(stored), known, form, together)
    Object.assign(form, tried ? keepChanges(merged, tried, form, together) : merged)
    const hasNews = !expectsNews && textOf(form) !== shown
    last = { known: stored, expectsNews: hasNews }
    mustPass([[hasNews, '内容已有更新，请核对后再提交']])
  }

  async function send<Answer>(form: Form, request: () => Promise<Answer>) {
    const answering = request()
    // Copied after the request has begun, since that may complete the form.
    const sent = copyOf(form)
    try {
      const answer = await answering
      last = { known: sent }
      return answer
    } catch (reason) {
      last = { known: last.known, tried: sent, expectsNews: isAnswerLost(reason) }
      throw reason
    }
  }

  return {
    /** The form as it was last read or saved. */
    known: () => last.known,
    /** The form as it was last sent, if the answer was lost or a refusal. */
    tried: () => last.tried,
    /** Gives a copy, which the form may change. */
    async load() {
      const mine = ++loads
      const record = await read()
      // Ignore a stale response: the form shows the newest one.
      if (mine === loads) last = { known: record }
      return copyOf(record)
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
