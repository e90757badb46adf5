/*
 * Describes, page by page, how the form of a transfer is kept as a draft and which fields its
 * filter takes out. The filters are built once from field names and attached to the entries that
 * need them. The keys of the table then widen the shared `DraftForms` type, so a new entry is
 * known to the rest of the program without a second list.
 */
import type { DraftForm } from '@/core/omni/sharedPaths'
import { onRecord, onValues, paymentDraft, withoutFields } from '@/payments/paymentDraft'

const withoutLoanSchedule = onValues(withoutFields('loanPayments'))

/** No device tells another of the cards that the customer has typed. */
const withoutCardData = onValues(withoutFields('fromNumber', 'expiry', 'csc', 'toNumber', 'receiver'))

const withoutReceivingCard = onValues(withoutFields('toNumber', 'fio'))

/**
 * Works on the record and not on the values, unlike the filters above.
 */
const withoutTerms = onRecord(withoutFields('TermsExtraRequisitesForm'))

export const transferDrafts = {
  PaymentBudgetPage: paymentDraft('PaymentBudgetPage'),
  PaymentCurrencyPage: { ...paymentDraft('PaymentCurrencyPage', 'paymentCurrency'), filter: withoutLoanSchedule },
  PaymentForeignPage: { ...paymentDraft('PaymentForeignPage'), filter: withoutReceivingCard },
  PaymentIndividualPage: paymentDraft('PaymentIndividualPage', 'paymentIndividual'),
  PaymentLegalPage: { ...paymentDraft('PaymentLegalPage', 'paymentLegal'), filter: withoutLoanSchedule },
  PaymentMyselfPage: paymentDraft('PaymentMyselfPage'),
  PaymentPhonePage: { ...paymentDraft('PaymentPhonePage'), keyEndsInStar: true },
  PaymentPrivatePage: { ...paymentDraft('PaymentPrivatePage', 'paymentPrivate'), filter: withoutLoanSchedule },
  PaymentP2PPage: { ...paymentDraft('PaymentP2PPage'), filter: form => withoutTerms(withoutCardData(form)) },
  PaymentVisaDirectPage: {},
} satisfies Readonly<Record<string, DraftForm>>

/**
 * An interface can extend only a named type, so `typeof transferDrafts` needs this alias.
 */
type Own = typeof transferDrafts

declare module '@/core/omni/sharedPaths' {
  interface DraftForms extends Own {}
}
