/*
 * Lists, for each type of document, the texts of its variants and the values that go into them.
 * The entries hold only names: `describeOperation` turns each substitution and merge into a value
 * of the operation at hand. A list and its text depend on each other, so adding, removing or
 * moving a name also means checking the text in the dictionary. A type without an entry is
 * described by `otherDescription`.
 */
import type { TextKey } from '@/i18n/dictionary'

/**
 * `variantOf` chooses one of these without looking at the table. The shared `usualTexts` cover
 * only changed, periodic and default, so a kind that needs words for a recall or an automatic
 * payment has to add them itself.
 */
export type Variant = 'changed' | 'periodic' | 'recall' | 'autoActivate' | 'autoChange' | 'autoTerminate' | 'default'

/** What is put into a text at its places %s and %r. */
export type Substitution =
  | 'paymentName'
  | 'fromPhrase'
  | 'toPhrase'
  | 'conversion'
  | 'receiverName'
  | 'fromClient'
  | 'fpsReceiver'
  | 'fromName'
  | 'companySender'
  | 'fromBranchName'
  | 'payerOrReceiver'

/** What is put into a text at its places %m: products and numbers, which may be links and highlighted by a search. */
export type Merge = 'source' | 'target' | 'numberedTarget' | 'targetCard' | 'credit' | 'contract' | 'alias'

/**
 * An entry without `substitutions` or `merges` is treated as having empty lists.
 */
export interface Description {
  /** A variant without a text has no description. */
  readonly texts: { readonly [Key in Variant]?: TextKey }
  readonly substitutions?: readonly Substitution[]
  /**
   * The position in the list identifies a piece, but the text may show the pieces in another
   * order. For a credit payment the source comes first here and last in the phrase: "Погашение
   * кредита … по договору … с карты …".
   */
  readonly merges?: readonly Merge[]
}

/**
 * Each name is a part of text keys, so a new one needs its changed, periodic and default texts in
 * the dictionary.
 */
type UsualName =
  | 'account'
  | 'private'
  | 'legal'
  | 'individual'
  | 'budget'
  | 'currency'
  | 'phone'
  | 'fps'
  | 'foreign'
  | 'friend'
  | 'service'
  | 'card2Account'
  | 'default'

/**
 * For 'fps' the first key is history/description/fps/changed. Entries that replace one of these
 * texts have to spread them first and name their own key after: FPS_INCOMING keeps changed and
 * periodic from here but has its own default.
 */
const usualTexts = (name: UsualName): Description['texts'] => ({
  changed: `history/description/${name}/changed`,
  periodic: `history/description/${name}/periodic`,
  default: `history/description/${name}/default`,
})

/** One text for all variants. */
const always = (text: TextKey): Description['texts'] => ({ changed: text, periodic: text, default: text })

/**
 * The source merge supplies the product that `fromPhrase` introduces: the phrase gives "с карты"
 * and the merge "МИР •• 4417".
 */
const toSomebody = (name: UsualName): Description => ({
  texts: usualTexts(name),
  substitutions: ['paymentName', 'fromPhrase', 'receiverName'],
  merges: ['source'],
})

/**
 * The base of several transfers by phone number, which spread it and replace the texts or the
 * substitutions. It has no recall text: FPS adds one, while FPS_WITHDRAW keeps these texts as they
 * are.
 */
const byPhoneNumber = {
  texts: usualTexts('fps'),
  substitutions: ['fromClient', 'fromPhrase', 'fpsReceiver'],
  merges: ['source'],
} as const satisfies Description

/**
 * Has a default text only, so a periodic or changed operation of these kinds has no description.
 * The credit is found by its id and the contract comes from the operation, so the contract can be
 * written even when the credit is not in the list.
 */
const ofCredit = (text: TextKey): Description => ({
  texts: { default: text },
  substitutions: ['fromPhrase'],
  merges: ['source', 'credit', 'contract'],
})

/**
 * Uses `fpsReceiver` because documents of other types keep the receiver in different fields. It
 * takes `receiverName`, then `recipientName`, then `toName`, so an FPS_QR payment with only
 * `recipientName: 'Кофейня'` still names its receiver.
 */
export const otherDescription: Description = {
  ...toSomebody('default'),
  substitutions: ['paymentName', 'fromPhrase', 'fpsReceiver'],
}

/** How each type of document is described in one line. */
export const descriptions: ReadonlyMap<string | undefined, Description> = new Map<string | undefined, Description>([
  [
    'ACCOUNT',
    {
      texts: usualTexts('account'),
      substitutions: ['paymentName', 'fromPhrase', 'toPhrase', 'conversion'],
      merges: ['source', 'target'],
    },
  ],
  [
    'BROKERTRANSFER',
    {
      texts: always('brokerageTransfer/history/description/default'),
      substitutions: ['paymentName', 'fromPhrase', 'toPhrase'],
      merges: ['source', 'target'],
    },
  ],
  ['PRIVATE', toSomebody('private')],
  ['LEGAL', toSomebody('legal')],
  ['INDIVIDUAL', toSomebody('individual')],
  ['BUDGET', toSomebody('budget')],
  ['CURRENCY', toSomebody('currency')],
  ['PHONE', toSomebody('phone')],
  ['FPS', { ...byPhoneNumber, texts: { ...byPhoneNumber.texts, recall: 'history/description/fps/recall' } }],
  // The money goes back to whom it came from.
  ['FPS_WITHDRAW', { ...byPhoneNumber, substitutions: ['fromClient', 'fromPhrase', 'fromName'] }],
  [
    'FPS_INCOMING',
    {
      texts: {
        ...usualTexts('fps'),
        recall: 'history/description/fps/incoming/default',
        default: 'history/description/fps/incoming/default',
      },
      substitutions: ['fromName'],
    },
  ],
  [
    'FPS_INCOMING_B2C',
    {
      texts: {
        recall: 'history/description/fps/incomingb2c/default',
        default: 'history/description/fps/incomingb2c/default',
      },
      substitutions: ['companySender'],
      merges: ['numberedTarget'],
    },
  ],
  [
    'FPS_ME2MEPULL_CREDIT',
    { texts: { default: 'history/description/me2me/default' }, substitutions: ['fromBranchName'] },
  ],
  ['FPS_ME2MEPULL_DEBIT', { ...byPhoneNumber, texts: { default: 'history/description/fps/default' } }],
  [
    'FOREIGN',
    {
      texts: usualTexts('foreign'),
      substitutions: ['paymentName', 'fromPhrase'],
      merges: ['source', 'targetCard'],
    },
  ],
  ['EARLYPAYMENT', ofCredit('history/description/earlyPayment/default')],
  ['CREDITPAYMENT', ofCredit('history/description/creditPayment/default')],
  ['FRIEND', { texts: usualTexts('friend'), substitutions: ['paymentName'], merges: ['source', 'targetCard'] }],
  [
    'SERVICE',
    {
      ...toSomebody('service'),
      texts: {
        ...usualTexts('service'),
        autoActivate: 'history/description/service/auto/activate',
        autoChange: 'history/description/service/auto/change',
        autoTerminate: 'history/description/service/auto/terminate',
      },
    },
  ],
  ['CARD2ACCOUNT', { texts: usualTexts('card2Account'), substitutions: ['fromPhrase'], merges: ['source', 'target'] }],
  ['EXTERNAL', { texts: { default: 'history/description/external/default' }, substitutions: ['payerOrReceiver'] }],
  [
    'VISA',
    {
      texts: { default: 'history/description/visa/default' },
      substitutions: ['paymentName', 'fromPhrase'],
      merges: ['source', 'alias'],
    },
  ],
])

/**
 * Both directions are required for each kind, even where one is shared: a brokerage account uses
 * the ordinary account's words as a source and its own as a target. A kind without an entry gives
 * no phrase, and the description is then built without it.
 */
interface ProductPhrases {
  readonly from: TextKey
  readonly to: TextKey
}

/** "со счета", "на карту" */
export const productKindPhrases: ReadonlyMap<string | undefined, ProductPhrases> = new Map<
  string | undefined,
  ProductPhrases
>([
  ['account', { from: 'history/description/fromAccount', to: 'history/description/toAccount' }],
  [
    'brokerage_account',
    { from: 'history/description/fromAccount', to: 'brokerageTransfer/history/description/toAccount' },
  ],
  ['card', { from: 'history/description/fromCard', to: 'history/description/toCard' }],
  ['deposit', { from: 'history/description/fromDeposit', to: 'history/description/toDeposit' }],
  ['credit', { from: 'history/description/fromCredit', to: 'history/description/toCredit' }],
])
