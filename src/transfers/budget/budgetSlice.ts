import { declareSlice } from '@/core/store/slice'
import type { RootState } from '@/core/store/state'
import type { ChargeRecord } from '@/documents/charges/chargeRecords'
import type { Fee } from '@/documents/commission/fee'
import { declareForm } from '@/forms/state/declareForm'
import { maskAccountNumber } from '@/i18n/masks/products'
import type { ZkuValues } from '@/payments/housing/housingBill'
import type { HousingCharge } from '@/payments/housing/housingCharge'
import { cameWith } from '@/payments/page/cameWith'
import { type PaymentValues, paymentPageActions } from '@/payments/page/pageState'
import { paymentPages } from '@/payments/paymentPages'
import { recipientEvents } from '@/payments/transferCommonActions'
import { resetVatWithAmount, type VatValues } from '@/payments/vat/vat'
import type { TaxRecord } from '@/services/taxes/taxesSlice'
import { transfersState } from '../startingState'

const typedFields = [
  'clientInn',
  'payer',
  'payerInn',
  'payerName',
  'uip',
  'tag',
  'toName',
  'toAccount',
  'toInn',
  'toBranchName',
  'toBranchCorAcc',
  'toBic',
  'field101',
  'field102',
  'field103',
  'field104',
  'field105',
  'field106',
  'field107',
  'field107Param',
  'field108',
  'field109',
] as const

/** Values of a loaded charge or tax that no field changes. */
const loadedFields = [
  'fnsId',
  'totalAmount',
  'billDate',
  'paymentTerm',
  'legalAct',
  'payerId',
  'fpsCheckCode',
  'payerAddress',
  'payerDocSeries',
  'payerPropertyType',
  'discountSize',
  'discountType',
  'discountDate',
] as const

type TextField = (typeof typedFields)[number] | (typeof loadedFields)[number]

export interface BudgetValues extends PaymentValues, VatValues, Readonly<Record<TextField, string>> {
  readonly payForOther: boolean
  readonly fpsAgreement: boolean
  readonly branchNameChanged: boolean
  readonly zku: ZkuValues
}

/** What the page was opened for. */
export interface BudgetState extends Fee {
  /** From the customer's list of taxes. */
  readonly tax?: TaxRecord
  /** From the state's register or from a scanned code. */
  readonly charge?: ChargeRecord
  readonly chargeId?: string
  /** The requisites come from the register and can't be changed. */
  readonly isRegistryPayment?: boolean
  readonly bill?: HousingCharge
  /** One of the customer's taxes was picked, or a receipt was scanned. */
  readonly isFilledIn?: boolean
  /** It is paid through the Faster Payments System. */
  readonly isFps?: boolean
  /** The payer's name was filled in and can't be changed. */
  readonly isPayerFixed?: boolean
  /** The template or the past operation has paid a bill or a charge. */
  readonly isUtilityBill?: boolean
  readonly isInvoice?: boolean
  readonly isDiscountRefused?: boolean
}

export const budgetForm = declareForm<BudgetValues>('PaymentBudgetPage', { keeps: 'draft' })
export const selectBudget = (state: RootState): BudgetState => state.payments.paymentBudget

/** A payer with this status pays somebody else's debt, and names both people in one field. */
export const isStatus26 = ({ field101 }: Partial<BudgetValues>): boolean => field101?.trim() === '26'

const id = paymentPages.BUDGET_PAGE
const prefix = 'PAYMENT_BUDGET.'
const emptied = (names: readonly TextField[]): Partial<BudgetValues> =>
  Object.fromEntries(names.map(name => [name, '']))

export const paymentBudgetActions = {
  ...paymentPageActions({
    id,
    prefix,
    record: 'paymentBudget',
    emptyRecord: transfersState.payments.paymentBudget,
    form: budgetForm,
    initialValues: {
      ...emptied(typedFields),
      templateName: '',
      from: '',
      amount: '',
      description: '',
      payForOther: false,
    },
  }),
  ...declareSlice('payments.paymentBudget', prefix, {
    /** Called at a usual start, with the form as the customer left it. */
    resume: () => transfersState.payments.paymentBudget,
    fixPayer: page => ({ ...page, isPayerFixed: true }),
    refuseDiscount: page => ({ ...page, isDiscountRefused: true }),
  }),
}

resetVatWithAmount(budgetForm)
budgetForm.handle(paymentBudgetActions.resume, ({ zku, payForOther, field101 }) => ({
  ...emptied(loadedFields),
  ...(!(payForOther && isStatus26({ field101 })) && { payer: '' }),
  ...(isStatus26({ field101 }) && { payerName: '' }),
  ...(zku?.showFilledFields && { zku: { ...zku, showFilledFields: false } }),
}))
budgetForm.handle(paymentBudgetActions.refuseDiscount, () => ({ amount: '', VatType: '' }))
budgetForm.handleChange('field107', ({ field107, field107Param }) => {
  if (field107 === 'UNDEFINED') return { field107Param: '0' }
  return field107Param === '0' ? { field107Param: '' } : {}
})
budgetForm.handle(recipientEvents.setPayerInn, (_, { pageId, inn }) => (pageId === id ? { clientInn: inn } : {}))

const companions = {
  toAccount: [
    'toName',
    'toInn',
    'field103',
    'toBic',
    // They name one tax or one fine.
    'uip',
    'fnsId',
    'payerId',
    'fpsCheckCode',
  ],
  toBic: ['toBranchName', 'toBranchCorAcc'],
} as const
const { replaced } = cameWith(budgetForm, companions, ['toBranchName', 'toBranchCorAcc'])
budgetForm.handle(recipientEvents.setTrustedRecipient, (values, { pageId, recipient }) => {
  const { name: toName = '', number = '', inn: toInn = '', bic: toBic = '' } = recipient
  const picked = { toAccount: maskAccountNumber(number), toName, toInn, toBic }
  return pageId === id ? replaced(values, 'toAccount', picked) : {}
})
