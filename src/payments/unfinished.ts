import { safeJson } from '@/core/omni/secrets'
import { sessionStore, unfinishedKey } from '@/core/storage/sessionStore'
import { tabCustomer } from '@/core/storage/tabCustomer'
import { isRecord } from '@/core/utils/paths'

type Item = Readonly<Record<string, unknown>>

const recordOf = (value: unknown): Item => (isRecord(value) ? value : {})
const customer = () => String(tabCustomer.get())
const readAll = () => recordOf(sessionStore.get(unfinishedKey))

/**
 * What the signed-in customer would lose by a reload or the end of the session. This tab keeps it until they sign out,
 * and no other device hears of it.
 */
export const unfinished = {
  get: (name: string): unknown => recordOf(readAll()[customer()])[name],

  /** Secrets and card numbers are left out. */
  set(name: string, value: unknown) {
    const all = readAll()
    const text = safeJson(value)
    const own = { ...recordOf(all[customer()]), [name]: text && JSON.parse(text) }
    sessionStore.set(unfinishedKey, { ...all, [customer()]: own })
  },

  forget(name: string) {
    if (unfinished.get(name) !== undefined) unfinished.set(name, undefined)
  },
}
