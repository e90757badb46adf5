/*
 * Gives the transfers by bank details and to the budget their shared data list, lookups and
 * validation rules. Banks are read from the store once through selectBanks, and both the search by
 * BIC and the BIC rule build on that list, so they see the same cleaned names. The rule helpers
 * return plain rule objects made from the current state, which rulesOf turns into the list that
 * the form validation takes.
 */
import { findOffer } from '@/confirmation/offerTypeCodes'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { createSelector } from '@/core/store/createSelector'
import type { RootState } from '@/core/store/state'
import { getStringValue } from '@/core/utils/values'
import type { FieldValidationRules, FormMessage, ValidationRule } from '@/forms/validation/validate'
import * as validators from '@/forms/validation/validators'
import { accountGroups, maskAccountNumber } from '@/i18n/masks/products'
import { getCurrencyScale } from '@/i18n/money/currencyList'
import { rouble } from '@/payments/roubles/roubleTransfers'
import { navigation } from '@/platform/navigation'

// What the transfers by bank details and to the budget have in common.

/** The field shows spaces where the form keeps points. */
export const accountInput = { mask: accountGroups, normalizer: maskAccountNumber } as const

export const commonData = [
  dataIds.USER,
  dataIds.CONFIGS,
  dataIds.ACCOUNTS,
  dataIds.CARDS,
  dataIds.DEPOSITS,
  dataIds.BANKS,
  dataIds.CURRENCIES,
  dataIds.BUDGET_INDICATORS,
  dataIds.TRUSTED_RECIPIENTS,
  dataIds.OFFERS,
] as const

/**
 * Removes double quotes from names, so `Bank "North"` becomes `Bank North`. The records belong to
 * the store and are therefore copied, not changed in place.
 */
export const selectBanks = createSelector([selectData(dataIds.BANKS)], banks =>
  banks.map(bank => ({ ...bank, name: bank.name.replaceAll('"', '') })),
)
/**
 * Indexed so that a BIC is found without walking the list. If two records share a BIC, the later
 * one wins.
 */
const selectBanksByBic = createSelector([selectBanks], banks => new Map(banks.map(bank => [bank.bic, bank])))
/**
 * A missing BIC is looked up as an empty string, which finds nothing as long as no bank has an
 * empty BIC.
 */
export const findBank = (bic: string | undefined, state: RootState) => selectBanksByBic(state).get(bic ?? '')

/**
 * Empty when the customer's data holds no INN, so callers can compare without checking for
 * undefined.
 */
export const selectOwnInn = (state: RootState): string => selectData(dataIds.USER)(state).addInfo?.inn ?? ''

export type OfferFlag = `to${'Private' | 'Individual' | 'Legal' | 'Budget' | 'FpsBudget'}`

/**
 * Narrows the offers to those flagged for this kind of recipient before searching by type. An
 * undefined `isInternal` counts as external.
 */
export const offerFor = (flag: OfferFlag, isInternal: boolean | undefined, state: RootState) =>
  findOffer(
    selectData(dataIds.OFFERS)(state).filter(offer => offer[flag]),
    isInternal ? 'transferRubInternalType' : 'transferRubExternalType',
  )

export const showPaidCharges = () => void navigation.move('/invoices/payedCharges')

/** Whether the bank was renamed since the payment was made or saved. */
export const isRenamed = (then: unknown, now: string | undefined): boolean => Boolean(then && now) && then !== now

/**
 * `false` is accepted in place of a list, so a caller can write `condition && rules`. The field
 * then still appears in the result, with no validations.
 */
export const rulesOf = (fields: Readonly<Record<string, readonly ValidationRule[] | false>>): FieldValidationRules =>
  Object.entries(fields).map(([fieldId, validations]) => ({ fieldId, validations: validations || [] }))

export const { mandatoryHelper: needed } = validators

export const nameRules = (whenEmpty: FormMessage): readonly ValidationRule[] => [
  needed(whenEmpty),
  { handler: validators.name, message: ['payments/maxLength', 160] },
]

/**
 * The number of decimals comes from the loaded currency list, so the rules have to be rebuilt from
 * the current state instead of being kept.
 */
export const amountRules = (state: RootState): readonly ValidationRule[] => [
  needed('payments/amountEmpty'),
  {
    handler: validators.amount,
    message: 'payments/amountInvalid',
    scale: getCurrencyScale(rouble, selectData(dataIds.CURRENCIES)(state)),
  },
]

/** Without the list of banks no BIC can be called wrong. */
export const knownBicRule = (state: RootState): ValidationRule => ({
  handler: selectBanks(state).length > 0 && validators.customValidator,
  // A BIC passes if it belongs to a bank or to one of the branches; a branch's BIC may be missing
  // from the list of banks.
  func: (bic: unknown) =>
    findBank(getStringValue(bic), state) !== undefined ||
    selectData(dataIds.BRANCHES)(state).some(branch => branch.bic === bic),
  message: 'payments/bankBicUnknown',
})

/** The customer's own INN is accepted as the bank has it. */
export const ownInnRule = (inn: string | undefined, state: RootState): ValidationRule => ({
  handler: inn !== selectOwnInn(state) && validators.innPrivate,
})
