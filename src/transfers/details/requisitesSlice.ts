/*
 * Builds everything that one requisites page needs from its `RequisitesKind`: a form, actions,
 * store handlers and selectors. `declareRequisites` derives the form's name, the record's name and
 * the action prefix from `word`, then hangs the VAT reset, the recipient handlers and the linked
 * fields on that form, so the form has to be declared first. Recipient events reach the handlers
 * of each declared page, and so each handler compares `pageId` with its own `id` and leaves its
 * state alone if they differ. What the customer enters lives in the form, while the answers about
 * the account's holders live in the record.
 */
import { handle, handleStages } from '@/core/store/slice'
import type { RootState } from '@/core/store/state'
import type { Fee } from '@/documents/commission/fee'
import type { LoanPayment } from '@/documents/operationRecords'
import { declareForm } from '@/forms/state/declareForm'
import { maskAccountNumber } from '@/i18n/masks/products'
import type { ZkuValues } from '@/payments/housing/housingBill'
import type { HousingCharge } from '@/payments/housing/housingCharge'
import { cameWith } from '@/payments/page/cameWith'
import { type PaymentValues, paymentPageActions } from '@/payments/page/pageState'
import { sourcesThat } from '@/payments/roubles/roubleTransfers'
import { type RecipientInfo, recipientEvents } from '@/payments/transferCommonActions'
import { resetVatWithAmount, type VatValues } from '@/payments/vat/vat'
import { transfersState } from '../startingState'
import type { RequisitesKind } from './requisitesKinds'

/**
 * These are the text fields of all the kinds taken together. A kind starts with only some of them:
 * for example, `kpp` is among the initial values of the legal kind alone.
 */
type Texts = Readonly<
  Record<
    | 'payerInn'
    | 'payer'
    | 'fio'
    | 'orgName'
    | 'kpp'
    | 'uip'
    | 'account'
    | 'toInn'
    | 'checkDataId'
    | 'toBranchName'
    | 'toBranchCorAcc'
    | 'bic'
    | 'incomeTypeId'
    | 'exchangeRepatriationDate'
    | 'loanCurrencyIsoCode',
    string
  >
>

export interface RequisitesValues extends PaymentValues, VatValues, Texts {
  /** The recipient's account is at one of the bank's own branches. */
  readonly internalPaymentSwitcher: boolean
  /** The name and the INN come from the bank's answer about the account. */
  readonly isInnFromApi: boolean
  readonly branchNameChanged: boolean
  readonly loanPayments: readonly LoanPayment[]
  readonly zku: ZkuValues
}

export interface RequisitesState extends Fee {
  /** The account that the bank was last asked about. `internalRecipients` are its holders. */
  readonly internalRecipientAccount: string | null
  readonly internalRecipients: readonly RecipientInfo[]
  /**
   * Tells an unanswered question from an empty answer: in both cases `internalRecipients` is
   * empty, but only after a failure is this true.
   */
  readonly hasLookupFailed?: boolean
  /** The bill that is being paid. */
  readonly bill?: HousingCharge
  /** The template or the past operation has paid a bill. */
  readonly isUtilityBill?: boolean
  /** A scanned receipt has filled in the recipient. */
  readonly isFilledIn?: boolean
  /** The requisites come from a code and are not looked up. */
  readonly isFromQRCode?: boolean
}

/** The form, the record and the actions of one of the three pages. */
export function declareRequisites(kind: RequisitesKind) {
  const { id, word, nameField } = kind
  const form = declareForm<RequisitesValues>(`Payment${word}Page`, { keeps: 'draft' })
  // The `as const` keeps the exact template type, without which `record` would be a plain string
  // and couldn't index `payments` in a typed way.
  const record = `payment${word}` as const
  const emptyRecord = transfersState.payments[record]
  // Spreading `false` adds no keys, so `uip` is among the initial values only of a business kind
  // and `kpp` only of the legal one. The recipient's name goes under the key that `nameField`
  // gives.
  const actions = paymentPageActions({
    id,
    prefix: `PAYMENT_${word.toUpperCase()}.`,
    record,
    emptyRecord,
    form,
    initialValues: {
      templateName: '',
      from: '',
      payerInn: '',
      [nameField]: '',
      account: '',
      toInn: '',
      checkDataId: '',
      toBranchName: '',
      bic: '',
      amount: '',
      description: '',
      internalPaymentSwitcher: false,
      ...(kind.isBusiness && { uip: '' }),
      ...(kind.key === 'legal' && { kpp: '' }),
    },
  })

  const path = `payments.${record}` as const
  // A missing `found` means failure, and an empty list means that the bank knows no holders. So
  // `lookedUp(known, '1')` sets `hasLookupFailed` to true, while `lookedUp(known, '1', [])` sets
  // it to false; both leave the list empty.
  const lookedUp = (known: RequisitesState, account: string | undefined, found?: readonly RecipientInfo[]) => ({
    ...known,
    internalRecipientAccount: account ?? null,
    internalRecipients: found ?? [],
    hasLookupFailed: !found,
  })
  // A success without a list is passed on as `[]`, because leaving the argument out would record
  // it as a failure. The account is taken from the request's own parameters, so the record says
  // which account the answer is about.
  handleStages(path, recipientEvents.getRecipients, {
    success: (known, response, { pageId, params }) =>
      pageId === id ? lookedUp(known, params.account, response?.recipients ?? []) : known,
    failure: (known, _, { pageId, params }) => (pageId === id ? lookedUp(known, params.account) : known),
  })
  // The explicit `[]` also takes back an earlier failure, and the account becomes null.
  handle(path, recipientEvents.clearRecipients, (known, pageId) =>
    pageId === id ? lookedUp(known, undefined, []) : known,
  )

  resetVatWithAmount(form)
  // `bic` stands in the list of `account` and also heads a list of its own, so the bank's name and
  // correspondent account hang on the account by way of the BIC.
  const companions = {
    account: [
      nameField,
      'toInn',
      'kpp',
      'isInnFromApi',
      'checkDataId',
      'internalPaymentSwitcher',
      'bic',
      // No field shows these.
      'uip',
      'incomeTypeId',
      'exchangeRepatriationDate',
      'loanPayments',
    ],
    bic: ['toBranchName', 'toBranchCorAcc'],
  } as const
  const { replaced } = cameWith(form, companions, ['toBranchName', 'toBranchCorAcc'])
  form.handle(recipientEvents.setPayerInn, (_, { pageId, inn }) => (pageId === id ? { payerInn: inn } : {}))
  form.handle(recipientEvents.setTrustedRecipient, (values, { pageId, recipient }) => {
    // The defaults replace only undefined, so a null in the recipient would pass through as it is.
    const { name = '', number = '', inn = '', bic = '' } = recipient
    const picked = { account: maskAccountNumber(number), [nameField]: name, toInn: inn, bic }
    return pageId === id ? replaced(values, 'account', picked) : {}
  })

  // Both names are put together from `word`, so a kind's `word` has to match the spelling of the
  // permissions on the products.
  const inBank = sourcesThat(`can${word}TransferInBankFrom`)
  const outside = sourcesThat(`can${word}TransferOutFrom`)
  return {
    kind,
    form,
    actions,
    vatId: `extRubTransferPutVat${word}` as const,
    selectRecord: (state: RootState): RequisitesState => state.payments[record],
    // While it isn't known whether the account is internal, `isInternal` is undefined and the
    // sources for transfers out of the bank are offered.
    selectSources: (isInternal: boolean | undefined, state: RootState) => (isInternal ? inBank : outside)(state),
  }
}

/**
 * Follows from what `declareRequisites` returns, so a property added there appears here by itself.
 */
export type Requisites = ReturnType<typeof declareRequisites>
