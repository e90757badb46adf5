import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { createSelector } from '@/core/store/createSelector'
import type { RootState } from '@/core/store/state'
import type { TextKey } from '@/i18n/dictionary'
import { type BudgetIndicator, findRequisitesIndicator } from '@/payments/roubles/budgetIndicators'
import { type BudgetValues, selectBudget } from './budgetSlice'

/** An entry of one of the state's lists of codes. */
export interface BudgetCode {
  readonly id: string
  readonly code?: string
  readonly name?: string
  readonly description?: string
  /** For a payer's status: individuals can have it. */
  readonly useForIndividuals?: boolean
  /** For a payment's reason: the kind of field 107 that it needs. */
  readonly typeInd?: string
  readonly descriptionLocResKey?: string
}

declare module '@/core/data/dataSlice' {
  interface DataRecords {
    readonly PAYER_STATUSES: readonly BudgetCode[]
    readonly TAXABLE_PERIODS: readonly BudgetCode[]
    readonly BUDGET_CODES: readonly BudgetCode[]
    readonly PERSON_DOC_TYPES: readonly (BudgetCode & { readonly showForSearchDebts?: boolean })[]
    readonly PAYMENT_REASONS: readonly BudgetCode[]
  }
}

type Values = Partial<BudgetValues>

export type Field107Kind = 'UNDEFINED' | 'TAXPAYMENT' | 'CUSTOMSPAYMENT'

export const selectBudgetSettings = (state: RootState) => selectData(dataIds.CONFIGS)(state).budgetTransfer

export const isChargePayment = (state: RootState): boolean =>
  Boolean(selectBudget(state).isRegistryPayment || selectBudget(state).bill)

/** Whether the form came filled in. It then begins with the sum, and has no steps. */
export const beginsWithSum = (state: RootState): boolean =>
  isChargePayment(state) || selectBudget(state).isFilledIn === true

/** Whether the codes follow the kind of payment that the customer chooses. Those that came filled in stay as they are. */
export function isPhasedFill(state: RootState): boolean {
  const settings = selectBudgetSettings(state)
  return !beginsWithSum(state) && (!settings || settings.usePhasedFillBudget === true)
}

export const innInUse = ({ payForOther, payerInn, clientInn }: Values): string =>
  ((payForOther ? payerInn : clientInn) ?? '').trim()

export const isOrganisation = ({ payerInn = '' }: Values): boolean => [5, 10].includes(payerInn.trim().length)

/** The kinds of payment that the customer can choose. */
export const getTags = createSelector([selectData(dataIds.BUDGET_INDICATORS)], indicators =>
  indicators.flatMap(indicator => (indicator.tag ? [{ ...indicator, id: String(indicator.id ?? indicator.tag) }] : [])),
)

/** The chosen kind of payment. Ignored if its field is hidden, since the customer couldn't clear it. */
export const selectedTagIndicator = ({ tag }: Values, state: RootState) =>
  isPhasedFill(state) ? getTags(state).find(({ id }) => id === tag) : undefined

/** The kind that the customer has chosen, or else the one that matches the requisites. */
export const currentIndicator = (values: Values, state: RootState): BudgetIndicator | undefined =>
  selectedTagIndicator(values, state) ??
  (isChargePayment(state) ? undefined : findRequisitesIndicator(selectData(dataIds.BUDGET_INDICATORS)(state), values))

export const isUnifiedTaxKbk = (kbk: string | undefined, state: RootState): boolean =>
  selectBudgetSettings(state)?.field104ForUnifiedTaxPay?.includes(kbk ?? '') === true

export const payerStatuses = createSelector([selectData(dataIds.PAYER_STATUSES)], statuses =>
  statuses.filter(({ useForIndividuals }) => useForIndividuals),
)

export function allowedPayerStatuses({ field104 }: Values, state: RootState): readonly BudgetCode[] {
  if (!isUnifiedTaxKbk(field104, state)) return payerStatuses(state)
  return payerStatuses(state).filter(({ code = '' }) =>
    selectBudgetSettings(state)?.field101ForUnifiedTaxPay?.includes(code),
  )
}

const periodKinds: Readonly<Partial<Record<string, readonly Field107Kind[]>>> = {
  TAXPAYMENT: ['UNDEFINED', 'TAXPAYMENT'],
  CUSTOMSPAYMENT: ['CUSTOMSPAYMENT'],
  OTHER: ['UNDEFINED'],
  PENALTIES: ['UNDEFINED'],
}

const periodTitles = {
  UNDEFINED: 'payments/budget/undefinedItem',
  TAXPAYMENT: 'payments/budget/taxPaymentItem',
  CUSTOMSPAYMENT: 'payments/budget/customPaymentItem',
} as const satisfies Record<Field107Kind, TextKey>

export const field107Items = (adminName = '') =>
  (periodKinds[adminName] ?? (['UNDEFINED', 'TAXPAYMENT', 'CUSTOMSPAYMENT'] as const)).map(id => ({
    id,
    titleKey: periodTitles[id],
  }))

export const paymentReasons = (reasons: readonly BudgetCode[], adminName = '') =>
  reasons.filter(({ typeInd }) => !periodKinds[adminName] || typeInd === 'UNDEFINED' || typeInd === adminName)

export const personDocTypes = (types: readonly BudgetCode[], adminName = '') =>
  adminName === 'TAXPAYMENT' ? [] : types.filter(({ code }) => code)

/** The first digits of the KBK name the collector: 182 is the tax office, 153 the customs. */
export function field108Tip({ field101: status = '', field104: kbk = '' }: Values): TextKey | undefined {
  const asksNumber = 'payments/budget/typeDocumentNumber'
  if (kbk.startsWith('182')) return ['01', '10', '11', '12', '13'].includes(status) ? asksNumber : undefined
  if (kbk.startsWith('153') && status === '28') return asksNumber
  return status === (kbk.startsWith('153') ? '16' : '24') ? 'payments/budget/typeDulId' : undefined
}
