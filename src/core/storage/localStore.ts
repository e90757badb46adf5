import { safeStorage } from './webStorage'

/** Keys that hold data of one customer. Other keys belong to the device or are removed by their owners. */
const customerKeys = /^(cache(Id|Data|Time):|isAskedToGetSmsByPush|liveTexUserToken:)/

/** Cached answers that the bank gave to a signed-in customer. */
const customerAnswers = /^cache(Id|Data|Time):userId:/

const storage = safeStorage(() => localStorage)

function removeAll(keys: RegExp) {
  for (const key of storage.keys()) if (keys.test(key)) storage.remove(key)
}

/** Storage that outlives the page. No call throws, even where storage is full or forbidden. */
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

  /** `raw` stores a text as it is. Returns whether the value was stored. */
  set: (key: string, value: unknown, raw = false): boolean =>
    value === undefined ? storage.remove(key) : storage.write(key, raw ? String(value) : JSON.stringify(value)),

  remove: (key: string): boolean => storage.remove(key),

  keys: (): readonly string[] => storage.keys(),

  keyExists: (key: string): boolean => storage.read(key) !== undefined,

  /** Removes the data of the previous customer when another one signs in. */
  clear: () => removeAll(customerKeys),

  /** Called at sign-out: removes the customer's data from the device. */
  forgetAnswers: () => removeAll(customerAnswers),
}
