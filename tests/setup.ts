/*
 * Empties local storage before each test and the document body after it, where they exist.
 */
import { afterEach, beforeEach } from 'vitest'

beforeEach(() => globalThis.localStorage?.clear())
afterEach(() => globalThis.document?.body.replaceChildren())
