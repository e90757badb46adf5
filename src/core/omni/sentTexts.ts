import { tabCustomer } from '../storage/tabCustomer'
import type { DataMap } from './changeWatch'

/** By key, oldest first. */
export type SentTexts = Readonly<Record<string, readonly string[]>>

const remembered = 20

/**
 * What this client has sent since another one changed the key. To hear of it again says nothing new, and its notice may
 * come when the customer has typed on, or even after their next sign-in.
 */
let texts: SentTexts = {}
let sender: unknown

export const sentTexts = {
  note(changes: DataMap) {
    const noted = Object.entries(changes).map(
      ([key, text]) => [key, [...(texts[key] ?? []), text].slice(-remembered)] as const,
    )
    texts = { ...texts, ...Object.fromEntries(noted) }
  },

  includes: (key: string, text: string): boolean => texts[key]?.includes(text) ?? false,

  /**
   * Takes a notice. Returns false if another device has changed the key. Notices keep the order of the changes: once one
   * was heard, an earlier text is another device's again, unless this client `isSending` still.
   */
  hear(key: string, text: string, isSending: boolean): boolean {
    const place = texts[key]?.indexOf(text) ?? -1
    if (place < 0) texts = { ...texts, [key]: [] }
    else if (!isSending) texts = { ...texts, [key]: texts[key]?.slice(place) ?? [] }
    return place >= 0
  },

  of: (keys: readonly string[]): SentTexts => Object.fromEntries(keys.map(key => [key, texts[key] ?? []])),
  add(others: SentTexts) {
    texts = { ...others, ...texts }
  },

  /** Another customer's are forgotten. */
  begin() {
    const customer = tabCustomer.get()
    if (customer !== sender) texts = {}
    sender = customer
  },
}
