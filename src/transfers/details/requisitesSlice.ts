import { handle, handleStages } from '@/core/store/slice'
import type { RootState } from '@/core/store/state'
import type { Fee } from '@/documents/commission/fee'
import type { LoanPayment } from '@/documents/operationRecords'
import { declareForm } from '@/forms/state/declareForm'
import { maskAccountNumber } from '@/i18n/masks/products'
import type { ZkuValues } from '@/payments/housing/housingBill'
import type { HousingCharge } from '@/payments/housing/housingCharge'
import { type PaymentValues, paymentPageActions } from '@/payments/page/pageState'
import { sourcesThat } from '@/payments/roubles/roubleTransfers'
import { type RecipientInfo, recipientEvents } from '@/payments/transferCommonActions'
import { resetVatWithAmount, type VatValues } from '@/payments/vat/vat'
import { transfersState } from '../startingState'
import type { RequisitesKind } from './requisitesKinds'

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
  /** The customer has typed the account, so the other fields may still belong to another one. */
  readonly isAccountTyped: boolean
  readonly branchNameChanged: boolean
  readonly loanPayments: readonly LoanPayment[]
  readonly zku: ZkuValues
}

export interface RequisitesState extends Fee {
  /** The account that the bank was last asked about. `internalRecipients` are its holders. */
  readonly internalRecipientAccount: string | null
  readonly internalRecipients: readonly RecipientInfo[]
  readonly hasLookupFailed?: boolean
  /** The bill that is being paid. */
  readonly bill?: HousingCharge
  /** The template or the past operation has paid a bill. */
  readonly isUtilityBill?: boolean
  /** The requisites come from a code and are not looked up. */
  readonly isFromQRCode?: boolean
}

/** Clears the hidden values and the bank's answer, which belong to the former account. */
const withAnotherAccount = (kind: RequisitesKind, values: Partial<RequisitesValues>): Partial<RequisitesValues> => ({
  checkDataId: '',
  uip: '',
  incomeTypeId: '',
  exchangeRepatriationDate: '',
  loanPayments: [],
  isInnFromApi: false,
  ...(values.isInnFromApi && { [kind.nameField]: '', toInn: '' }),
})

/** The form, the record and the actions of one of the three pages. */
export function declareRequisites(kind: RequisitesKind) {
  const { id, word, nameField } = kind
  const form = declareForm<RequisitesValues>(`Payment${word}Page`)
  const record = `payment${word}` as const
  const emptyRecord = transfersState.payments[record]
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
  const lookedUp = (known: RequisitesState, account: string | undefined, found?: readonly RecipientInfo[]) => ({
    ...known,
    internalRecipientAccount: account ?? null,
    internalRecipients: found ?? [],
    hasLookupFailed: !found,
  })
  handleStages(path, recipientEvents.getRecipients, {
    success: (known, response, { pageId, params }) =>
      pageId === id ? lookedUp(known, params.account, response?.recipients ?? []) : known,
    failure: (known, _, { pageId, params }) => (pageId === id ? lookedUp(known, params.account) : known),
  })
  handle(path, recipientEvents.clearRecipients, (known, pageId) =>
    pageId === id ? lookedUp(known, undefined, []) : known,
  )

  resetVatWithAmount(form)
  form.handleChange('account', values => ({ ...withAnotherAccount(kind, values), isAccountTyped: true }))
  form.handleChange('bic', ({ bic }) =>
    bic ? {} : { toBranchName: '', toBranchCorAcc: '', internalPaymentSwitcher: false },
  )
  form.handle(recipientEvents.setPayerInn, (_, { pageId, inn }) => (pageId === id ? { payerInn: inn } : {}))
  form.handle(recipientEvents.setTrustedRecipient, (values, { pageId, recipient }) => {
    if (pageId !== id) return {}
    const { name, number = '', inn, bic } = recipient
    const account = maskAccountNumber(number)
    return {
      isAccountTyped: false,
      ...(account && account !== values.account && { ...withAnotherAccount(kind, values), account }),
      ...(name && { [nameField]: name }),
      ...(inn && { toInn: inn }),
      ...(bic && bic !== values.bic && { bic, toBranchName: '', toBranchCorAcc: '' }),
    }
  })

  const inBank = sourcesThat(`can${word}TransferInBankFrom`)
  const outside = sourcesThat(`can${word}TransferOutFrom`)
  return {
    kind,
    form,
    actions,
    vatId: `extRubTransferPutVat${word}` as const,
    selectRecord: (state: RootState): RequisitesState => state.payments[record],
    selectSources: (isInternal: boolean | undefined, state: RootState) => (isInternal ? inBank : outside)(state),
  }
}

export type Requisites = ReturnType<typeof declareRequisites>
