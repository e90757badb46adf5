import { DocType } from '@/documents/documentTypes'
import type { ValidationRule } from '@/forms/validation/validate'
import { innIndividual, innLegal, innPrivate } from '@/forms/validation/validators'
import { paymentPages } from '@/payments/paymentPages'
import { needed } from '../bankDetails'

type ByKind<Prefix extends string, Value> = { readonly [Name in `${Prefix}${'Individual' | 'Legal'}`]?: Value }

declare module '@/core/data/configs' {
  interface CommonTransferConfig extends ByKind<'manualVat', boolean>, ByKind<'tipManualVat', string> {
    /** The bank tells whose account has been typed. */
    readonly searchRecipientInfoByAccount?: boolean
    readonly hintInFioRecipientFieldIndividual?: string
    readonly errorMsgFioRecipientFieldIndividual?: string
    /** The first digits of accounts for which a payment's identifier is checked. */
    readonly balAcc2LevelForCheckUIP?: readonly string[]
  }
  interface TarvikbankConfig {
    /** Typographic quotes become plain ones. */
    readonly changeQuotes?: boolean
  }
}

const innRules = (...rules: readonly ValidationRule[]) => rules

/** Everything that differs between the transfers to a person, an entrepreneur and a company. */
export const requisitesKinds = {
  private: {
    key: 'private',
    /** The kind as the bank's settings and rights spell it. */
    word: 'Private',
    id: paymentPages.PRIVATE_PAGE,
    docType: DocType.private,
    nameField: 'fio',
    /** The recipient always has an INN, and can be paid by a bill, by a code or with a payment's identifier. */
    isBusiness: false,
    hasCurrencyControl: true,
    innRules: innRules({ handler: innPrivate, message: 'payments/private/innInvalid' }),
    nameEmpty: 'payments/private/receiverFullNameEmpty',
    texts: {
      payerInn: 'payments/private/payerInn',
      name: 'payments/budget/receiver2',
      bic: 'payments/typeBankBicShort',
      typeBic: 'payments/bankBic',
      amount: 'common/amount',
    },
  },
  individual: {
    key: 'individual',
    word: 'Individual',
    id: paymentPages.INDIVIDUAL_PAGE,
    docType: DocType.individual,
    nameField: 'fio',
    isBusiness: true,
    hasCurrencyControl: false,
    innRules: innRules(needed('payments/individual/receiverInnEmpty'), {
      handler: innIndividual,
      message: 'payments/individual/receiverInnInvalid',
    }),
    /** The message comes from the bank's settings. */
    nameEmpty: undefined,
    texts: {
      payerInn: 'payments/payerInn',
      name: 'payments/budget/receiver2',
      bic: 'payments/bankBic',
      typeBic: 'payments/typeBankBicShort',
      amount: 'common/amountNew',
    },
  },
  legal: {
    key: 'legal',
    word: 'Legal',
    id: paymentPages.LEGAL_PAGE,
    docType: DocType.legal,
    nameField: 'orgName',
    isBusiness: true,
    hasCurrencyControl: true,
    innRules: innRules(needed('payments/legal/receiverInnKioEmpty'), {
      handler: innLegal,
      message: 'payments/legal/receiverInnKioInvalid',
    }),
    nameEmpty: 'payments/legal/receiverEmpty',
    texts: {
      payerInn: 'payments/payerInn',
      name: 'payments/legal/receiver',
      bic: 'payments/typeBankBicShort',
      typeBic: 'payments/typeBankBic',
      amount: 'common/amountNew',
    },
  },
} as const

export type RequisitesKind = (typeof requisitesKinds)[keyof typeof requisitesKinds]
