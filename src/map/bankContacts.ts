/** A document of the bank. Its address is relative to the server's root. */
export interface BankPaper {
  readonly url?: string
  readonly description?: string
}

interface StoreBadge {
  /** The badge's picture. */
  readonly url?: string
  readonly href?: string
}

/** The bank's contacts, documents and apps. */
export interface BankContacts {
  readonly email?: string
  readonly tarvikBankTel?: readonly string[]
  readonly tarvikBankWWW?: string
  /** The text of the link to the site. */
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
