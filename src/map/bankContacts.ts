/** A paper of the bank; its address counts from the server's root. */
export interface BankPaper {
  readonly url?: string
  readonly description?: string
}

interface StoreBadge {
  /** The badge's picture. */
  readonly url?: string
  readonly href?: string
}

/** How the bank can be reached, and where its papers and apps are. */
export interface BankContacts {
  readonly email?: string
  readonly tarvikBankTel?: readonly string[]
  readonly tarvikBankWWW?: string
  /** What the link to the site reads. */
  readonly tarvikBankWWWText?: string
  readonly licenseAgreement?: BankPaper
  readonly privacyPolicy?: BankPaper
  readonly userManual?: BankPaper
  readonly logoiPhone?: StoreBadge
  readonly logoAndroid?: StoreBadge
}

declare module '@/core/data/dataSlice' {
  interface DataRecords {
    readonly BRANCHES_CONTACTS: BankContacts
  }
}
