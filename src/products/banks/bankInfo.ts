import { apiClient } from '@/core/api/apiClient'
import { bankDirectory } from './bankDirectory'

/** A bank as the server lists it. */
export interface BankRecord {
  readonly id: string
  readonly name: string
  readonly bic: string
  /** The bank's default correspondent account. */
  readonly corrAccount?: string
  readonly bankInfo?: { readonly imgUrl?: string }
  readonly bicAccounts?: readonly { readonly id: string; readonly account: string; readonly accountStatus: string }[]
}

declare module '@/core/data/dataSlice' {
  interface DataRecords {
    readonly BANKS: readonly BankRecord[]
    /** The branches of our own bank. */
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

/** A record that may name a bank's logo. */
export interface WithLogo {
  /** A path on the server. */
  readonly image?: string | null | undefined
}

/**
 * How to show the bank with this name or BIC. A record that names its logo is returned with the logo's address as
 * `icon`; there are no built-in logos.
 */
export function getBankInfo<Bank extends WithLogo>(
  key: string,
  bank?: Bank | null,
): (Bank & { readonly icon: string }) | (BankDirectoryEntry & { readonly icon?: undefined }) {
  // A logo is public: with the session in its address it would open the customer's documents, too.
  if (bank?.image) return { ...bank, icon: apiClient.getPath() + bank.image }
  return entries.get(key.toLowerCase()) ?? { name: key, imageName: 'defaultBank', bic: '' }
}
