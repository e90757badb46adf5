import { getState } from '@/core/store/store'
import { type BudgetIndicator, canPayForOtherPerson } from '@/payments/roubles/budgetIndicators'
import { resolveCorrAccount } from '@/products/banks/branchCorrAccounts'
import { findBank } from '../bankDetails'
import { allowedPayerStatuses, currentIndicator, isUnifiedTaxKbk, selectedTagIndicator } from './budgetSelectors'
import { type BudgetValues, budgetForm, isStatus26, paymentBudgetActions, selectBudget } from './budgetSlice'

// What else changes in the form when the customer changes a field.

type Values = Partial<BudgetValues>

const { setFormValues } = paymentBudgetActions

function field107GroupFor({ field107, field107Param }: Values, indicator: BudgetIndicator | undefined): Values {
  const ofKind = (kind: string) => ({ field107: kind, field107Param: field107Param === '0' ? '' : field107Param })
  if (!indicator) return { field107: '', field107Param: '', field109: '' }
  if (indicator.adminName === 'TAXPAYMENT') return field107 === 'UNDEFINED' ? {} : ofKind('TAXPAYMENT')
  if (indicator.adminName === 'CUSTOMSPAYMENT') return ofKind('CUSTOMSPAYMENT')
  return indicator.adminName === 'OTHER' ? { field107: 'UNDEFINED', field107Param: '0', field109: '0' } : {}
}

const namesDebtor = (values: Values) => values.payForOther === true && isStatus26(values)

/** Clears the payer when its field is hidden, so that a typed name isn't sent. */
function withoutPayer(): Values {
  const { bill, isRegistryPayment, isPayerFixed } = selectBudget(getState())
  return bill || isRegistryPayment || isPayerFixed ? {} : { payer: '' }
}

/** Changes requisites, from which the kind of the payment follows, and whether it may be made for somebody else. */
export function setRequisites(changed: Values) {
  const state = getState()
  const before = budgetForm.values(state)
  const typed = { ...before, ...changed }
  const payForOther = typed.payForOther === true && canPayForOtherPerson(typed, state)
  const values = { ...typed, payForOther }
  const isSettled = selectedTagIndicator(values, state) || isUnifiedTaxKbk(values.field104, state)
  const indicator = isSettled ? undefined : currentIndicator(values, state)
  setFormValues({
    ...changed,
    ...(indicator && field107GroupFor(values, indicator)),
    ...(namesDebtor(before) && !namesDebtor(values) && withoutPayer()),
    payForOther,
  })
}

/** Fills in what the kind of payment prescribes. Loaded values may lack it, and its fields are locked. */
export function followLoadedKind() {
  const state = getState()
  const values = budgetForm.values(state)
  const indicator = isUnifiedTaxKbk(values.field104, state) ? undefined : currentIndicator(values, state)
  if (indicator) setFormValues(field107GroupFor(values, indicator))
}

/** Called once the field holds the kind that was picked, or none. */
export function followTag() {
  const values = budgetForm.values()
  setFormValues(field107GroupFor(values, selectedTagIndicator(values, getState())))
  setRequisites({})
}

export function setToBic(toBic: string) {
  const bank = findBank(toBic, getState())
  const known = budgetForm.values()
  // A bank without listed accounts would keep the account of the former bank.
  const corrAccount = known.toBic === toBic ? known.toBranchCorAcc : undefined
  setRequisites({
    toBic,
    toBranchName: bank?.name ?? '',
    toBranchCorAcc: (bank && resolveCorrAccount(bank, corrAccount)) ?? '',
  })
}

/** Takes a BIC from the customer's hand, so that it stays when the account changes. */
export function typeToBic(toBic: string) {
  budgetForm.change('toBic', toBic)
  setToBic(toBic)
}

export function typeToAccount(toAccount: string) {
  budgetForm.change('toAccount', toAccount)
  setRequisites({})
}

export const isAllowedStatus = (status: string | undefined): boolean =>
  allowedPayerStatuses(budgetForm.values(), getState()).some(({ code }) => code === status)

export const setField101 = (field101: string) =>
  setRequisites({ field101, ...(!isStatus26({ field101 }) && withoutPayer()) })

const unifiedTaxFields = (value: string): Values => ({
  field102: value,
  field105: value,
  field106: value,
  field107Param: value,
  field108: value,
  field109: value,
})

/** The unified tax needs none of the other codes, so they are filled in. Another KBK empties them again. */
export function setField104(field104: string, before: string | undefined) {
  const state = getState()
  if (isUnifiedTaxKbk(field104, state)) {
    const allowed = allowedPayerStatuses({ field104 }, state)
    const current = allowed.find(({ code }) => code === budgetForm.values(state).field101)
    const field101 = (current ?? (allowed.length === 1 ? allowed[0] : undefined))?.code ?? ''
    setRequisites({ field104, ...unifiedTaxFields('0'), field101, field107: 'UNDEFINED' })
  } else if (isUnifiedTaxKbk(before, state)) {
    setRequisites({ field104, ...unifiedTaxFields(''), field101: '', field107: '' })
  } else setRequisites({ field104 })
}

export function dropForbiddenStatus() {
  if (selectBudget(getState()).isRegistryPayment || isAllowedStatus(budgetForm.values().field101)) return
  setRequisites({ field101: '' })
}

/** Called once the box is ticked or cleared. */
export function followPayForOther() {
  if (!budgetForm.values().payForOther) setFormValues(withoutPayer())
  dropForbiddenStatus()
}

/** Puts a picked code of two characters in front: "ГД" over "КВ.01.2024" gives "ГД.01.2024". */
export const withCode = (separator: string) => (code: string, text: string) =>
  code + separator + (text.includes(separator) ? text.slice(3) : text)
