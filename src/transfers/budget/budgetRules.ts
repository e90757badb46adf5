/*
 * Builds the validation rules of the budget payment form from its current values and the state.
 * The values decide which rules apply: the chosen kind of payment swaps general checks for
 * patterns, and paying for somebody else adds a second set for that person. Some rules carry
 * functions or balances taken from the state they were built with, so rules must be built again
 * once the values or the state change. The account check and the choice of VAT are exported
 * because the payment page uses them outside validation too.
 */
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import type { RootState } from '@/core/store/state'
import { getRegExp } from '@/core/utils/search/search'
import type { FieldValidationRules, FormMessage, Rule, ValidationRule } from '@/forms/validation/validate'
import * as validators from '@/forms/validation/validators'
import { unmaskAccountNumber } from '@/i18n/masks/products'
import { rouble } from '@/payments/roubles/roubleTransfers'
import { descriptionRules, getMaxDescriptionLength, type VatId } from '@/payments/vat/vat'
import { amountRules, knownBicRule, nameRules, needed, ownInnRule, rulesOf } from '../bankDetails'
import { innInUse, isOrganisation, isUnifiedTaxKbk, payerStatuses, selectedTagIndicator } from './budgetSelectors'
import { type BudgetValues, isStatus26, selectBudget } from './budgetSlice'

declare module '@/core/data/dataSlice' {
  interface DataRecords {
    /** What the numbers of the budget's accounts look like. */
    readonly BUDGET_MASKS: readonly { readonly accountMask?: string }[]
  }
}

type Values = Partial<BudgetValues>

/** A payment through the Faster Payments System has no choice of VAT. */
export const selectVatId = (state: RootState): VatId | undefined =>
  selectBudget(state).isFps ? undefined : 'extRubTransferPutVatBudget'

const is = (handler: Rule, message: FormMessage): ValidationRule => ({ handler, message })

/** Any other account would be paid as if it were a tax. */
export function isOfBudget(account: string, state: RootState): boolean {
  // An empty list accepts every account, so the check restricts nothing until masks have arrived.
  // Otherwise one matching mask is enough.
  const masks = selectData(dataIds.BUDGET_MASKS)(state)
  // The form holds the account with its mask, while the patterns are tested against the bare
  // number.
  const number = unmaskAccountNumber(account)
  return masks.length === 0 || masks.some(({ accountMask = '' }) => getRegExp(accountMask)?.test(number))
}

/**
 * Keyed by the value of field107. A kind that isn't listed, such as UNDEFINED, gets no rules for
 * field107Param, and the form itself puts '0' there when UNDEFINED is chosen.
 */
const periodRules: Readonly<Partial<Record<string, readonly ValidationRule[]>>> = {
  TAXPAYMENT: [
    needed('payments/budget/taxPeriodValidation'),
    is(validators.field107TaxPayment, 'payments/budget/invalidTaxPeriod'),
  ],
  CUSTOMSPAYMENT: [
    needed('payments/budget/customValidation'),
    is(validators.field107CustomsPayment, 'payments/budget/invalidCustom'),
  ],
}

/**
 * Rules for the person whose debt is paid. A payer INN of 12 characters needs no field102, and the
 * document then sends '0' for it. With status 26 payerName isn't asked for, because the payer
 * field holds both names. The ending of the name's message follows the INN: 5 or 10 characters
 * give 10, anything else gives 12.
 */
function otherPersonRules(values: Values, state: RootState) {
  const isUnified = isUnifiedTaxKbk(values.field104, state)
  return rulesOf({
    payerInn: [{ handler: validators.required }, { handler: validators.inn }],
    field102: innInUse(values).length !== 12 && [
      needed('payments/budget/payerKppValidation'),
      {
        handler: validators.kppBudgetForInn,
        isAcceptableField104: isUnified,
        isFPSPay: selectBudget(state).isFps,
        message: isUnified ? 'validator/wrongValue' : undefined,
      },
    ],
    payerName: !isStatus26(values) && [
      needed(`payments/budget/payerNameValidation${isOrganisation(values) ? 10 : 12}`),
    ],
  })
}

export function budgetRules(values: Values, state: RootState): FieldValidationRules {
  // Undefined unless the codes follow the chosen kind and the tag matches one. Without it the
  // general format checks for the account, field101 and field104 apply; with it, its patterns
  // replace them.
  const kind = selectedTagIndicator(values, state)
  // Gathers one mask from each entry of budgetFields. Entries without that mask are skipped, so
  // the list can be shorter than budgetFields, or empty.
  const masksOf = (mask: 'accountMask' | 'field14Mask' | 'field101Mask' | 'field104Mask') =>
    (kind?.budgetFields ?? []).flatMap(field => (field[mask] ? [getRegExp(field[mask])] : []))
  const fits = (regex: ReturnType<typeof masksOf>, message: FormMessage) => ({
    handler: validators.regex,
    regex,
    message,
  })
  // The balance is used only if the chosen source is a rouble card. For any other source the card
  // is undefined, and amountEnough gets no balance.
  const card = selectData(dataIds.CARDS)(state).find(
    ({ id, currencyIsoCode }) => id === values.from && currencyIsoCode === rouble,
  )
  // Unlike the account's patterns, these add to the general BIC check instead of replacing it, and
  // only when the kind has at least one.
  const bicMasks = masksOf('field14Mask')

  const own = rulesOf({
    clientInn: [{ handler: validators.required }, ownInnRule(values.clientInn, state)],
    uip: [needed('payments/budget/uinValidation'), is(validators.uin, 'payments/budget/invalidUin')],
    toName: nameRules('payments/budget/receiverValidation'),
    toInn: [needed('payments/budget/innValidation'), is(validators.innLegal, 'payments/budget/invalidInn')],
    field103: [needed('payments/budget/kppValidation'), is(validators.kpp, 'payments/budget/invalidKpp')],
    toBranchName: [needed('payments/budget/bankValidation')],
    toAccount: [
      needed('payments/budget/receiverAccountValidation'),
      kind
        ? { ...fits(masksOf('accountMask'), 'payments/budget/accountTagValidation'), unmask: unmaskAccountNumber }
        : is(validators.accountNumber, 'payments/budget/invalidAccountNumber'),
      {
        ...is(validators.customValidator, 'payments/budget/notBudgetAccount'),
        func: (account: unknown) => isOfBudget(String(account), state),
      },
    ],
    toBic: [
      needed('payments/budget/bicValidation'),
      is(validators.bic, 'payments/budget/invalidBic'),
      bicMasks.length > 0 ? fits(bicMasks, 'payments/budget/bicTagValidation') : {},
      knownBicRule(state),
    ],
    field101: [
      needed('payments/budget/field101Validation'),
      ...(kind
        ? [fits(masksOf('field101Mask'), 'payments/budget/field101TagValidation')]
        : [
            is(validators.payerStatus, 'payments/budget/invalidField101'),
            {
              ...is(validators.customValidator, 'payments/budget/invalidField101repeat'),
              // A stricter test than the format: the status must be in the state's list and be
              // open to individuals.
              func: (status: unknown) => payerStatuses(state).some(({ code }) => code === status),
            },
          ]),
    ],
    field104: [
      needed('payments/budget/field104Validation'),
      kind
        ? fits(masksOf('field104Mask'), 'payments/budget/field104TagValidation')
        : is(validators.kbk, 'payments/budget/invalidField104'),
    ],
    field105: [needed('payments/budget/field105Validation'), is(validators.oktmo, 'payments/budget/invalidField105')],
    field106: [
      needed('payments/budget/field106Validation'),
      is(validators.paymentReason, 'payments/budget/invalidField106'),
    ],
    field107Param: periodRules[values.field107 ?? ''] ?? [],
    field108: [
      needed('payments/budget/field108Validation'),
      is(validators.personDocType, 'payments/budget/invalidField108'),
    ],
    field109: [
      needed('payments/budget/field109Validation'),
      is(validators.dateBudget109, 'payments/budget/invalidField109'),
    ],
    amount: [
      { handler: validators.amountEnough, amount: card?.balance, currentAmount: values.amount },
      ...amountRules(state),
    ],
    payer:
      Boolean(selectBudget(state).bill || (values.payForOther && isStatus26(values))) &&
      nameRules('payments/budget/payerValidation'),
    description: descriptionRules(getMaxDescriptionLength(selectVatId(state), values, state)),
  })
  // The two sets name different fields, so joining them overrides nothing.
  return values.payForOther ? [...own, ...otherPersonRules(values, state)] : own
}
