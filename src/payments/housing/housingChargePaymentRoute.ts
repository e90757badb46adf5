import { type Address, addressOf } from '@/core/address'
import { getRegExp } from '@/core/utils/search/search'
import type { BudgetIndicator } from '../roubles/budgetIndicators'
import type { HousingCharge } from './housingCharge'

/** A "?" in a mask matches one or more digits. */
const isOfBudget = (account: string, indicators: readonly BudgetIndicator[]) =>
  indicators.some(({ budgetFields }) =>
    budgetFields?.some(
      ({ accountMask }) => accountMask && getRegExp(accountMask.replaceAll('?', '\\d+'))?.test(account),
    ),
  )

/** The page that pays a bill for housing: a payment to the budget, to an entrepreneur or to a company. */
export function getPaymentUrl(
  charge: HousingCharge | undefined,
  indicators: readonly BudgetIndicator[],
  query: Readonly<Record<string, unknown>> = {},
): Address | undefined {
  if (!charge?.account) return undefined
  const isOfEntrepreneur = charge.executorIELastName && charge.executorIEFirstName && charge.executorIESecondName
  const ofBusiness = isOfEntrepreneur ? '/paymentIndividual' : '/paymentLegal'
  const page = isOfBudget(charge.account, indicators) ? '/paymentBudget' : ofBusiness
  return addressOf(page, { ...query, chargeHousingId: charge.id })
}
