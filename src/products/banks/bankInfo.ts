import { apiClient } from '@/core/api/apiClient'
import { bankDirectory } from './bankDirectory'

/** A bank as the server lists it. */
export interface BankRecord {
  readonly id: string
  readonly name: string
  readonly bic: string
  /** The usual one of its correspondent accounts. */
  readonly corrAccount?: string
  readonly bankInfo?: { readonly imgUrl?: string }
  readonly bicAccounts?: readonly { readonly id: string; readonly account: string; readonly accountStatus: string }[]
}

declare module '@/core/data/dataSlice' {
  interface DataRecords {
    readonly BANKS: readonly BankRecord[]
    /** The bank's own. */
    readonly BRANCHES: readonly BankRecord[]
  }
}

interface BankDirectoryEntry {
  readonly name: string
  readonly imageName: string
  readonly bic: string
}

const entries = new Map(
  bankDirectory.flatMap(([name, bic]) => {
    const entry: BankDirectoryEntry = { name, imageName: name.replaceAll(' ', '_'), bic }
    return [name, bic].map(key => [key.toLowerCase(), entry] as const)
  }),
)

/** What a record can say of a bank's logo. */
export interface WithLogo {
  /** A path on the server. */
  readonly image?: string | null | undefined
}

/**
 * How to show a bank that is known by its name or BIC. A record that names its logo comes back with the logo's
 * address as `icon`; no bank has a built-in one.
 */
export function getBankInfo<Bank extends WithLogo>(
  key: string,
  bank?: Bank | null,
): (Bank & { readonly icon: string }) | (BankDirectoryEntry & { readonly icon?: undefined }) {
  if (bank?.image) {
    return { ...bank, icon: `${apiClient.getPath()}${bank.image}?authToken=${apiClient.getToken()}` }
  }
  return { ...(entries.get(key.toLowerCase()) ?? { name: key, imageName: 'defaultBank', bic: '' }) }
}
