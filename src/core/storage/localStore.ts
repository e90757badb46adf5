import { safeStorage } from './webStorage'

/** What belongs to one customer. The rest belongs to the device, or its owner removes it. */
const customerKeys = /^(cache(Id|Data|Time):|isAskedToGetSmsByPush|pushEnabled$|liveTexUserToken:)/

/** What the bank answered to a customer, not to everybody. */
const customerAnswers = /^cache(Id|Data|Time):userId:/

const storage = safeStorage(() => localStorage)

function removeAll(keys: RegExp) {
  for (const key of storage.keys()) if (keys.test(key)) storage.remove(key)
}

/** What outlives the page and the process. No call ever fails: storage may be full or forbidden. */
export const localStore = {
  get(key: string): unknown {
    const text = storage.read(key)
    if (text === undefined) return undefined
    try {
      return JSON.parse(text)
    } catch {
      return text
    }
  },

  /** `raw` stores a text as it is. Tells whether the value was stored. */
  set: (key: string, value: unknown, raw = false): boolean =>
    value === undefined ? storage.remove(key) : storage.write(key, raw ? String(value) : JSON.stringify(value)),

  remove: (key: string): boolean => storage.remove(key),

  keyExists: (key: string): boolean => storage.read(key) !== undefined,

  /** Forgets a customer who gives place to another. */
  clear: () => removeAll(customerKeys),

  /** Nothing of his data stays on a device on which a customer has signed out. */
  forgetAnswers: () => removeAll(customerAnswers),
}
