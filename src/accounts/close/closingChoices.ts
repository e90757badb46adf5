/*
 * Works out what can be done with an account being closed and turns the customer's values into the
 * request. `closingFactsSelector` gathers products, rates and the bank's rules; `closingChoices`
 * narrows them for one account; `restOptionOf` and `closingRequest` then apply the form's values.
 * Apart from the selector these are pure functions, so the form can call them on each render.
 */
import type { Configs } from '@/core/data/configs'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { isZero } from '@/core/money'
import { createSelector } from '@/core/store/createSelector'
import type { ExchangeRate } from '@/i18n/money/conversion'
import { isCard } from '@/products/helpers/kinds'
import { offeredProducts } from '@/products/offeredProducts'
import type { AccountRecord, ProductRecord } from '@/products/productRecords'
import { areExchanged, type RestOption } from '../accountRules'
import type { AccountCloseValues } from './accountCloseSlice'

interface ClosingFacts {
  readonly products: readonly ProductRecord[]
  readonly rates: readonly ExchangeRate[]
  readonly rules: Configs['accountService']
}

const { RATES, CONFIGS } = dataIds

export const closingFactsSelector = createSelector(
  [offeredProducts.accounts, offeredProducts.cards, offeredProducts.deposits, selectData(RATES), selectData(CONFIGS)],
  (accounts, cards, deposits, rates, { accountService }): ClosingFacts => ({
    products: [...accounts, ...cards, ...deposits],
    rates,
    rules: accountService,
  }),
)

export interface ClosingChoices {
  /** False for an empty account, if the bank requires no target then. */
  readonly asksForRest: boolean
  /**
   * In the order of `possible`, not of the bank's settings. Empty if the settings name no option.
   */
  readonly options: readonly RestOption[]
  readonly targets: readonly ProductRecord[]
  readonly payers: readonly ProductRecord[]
}

/** Where the rest of an account can go, and which products can pay the fee. */
export function closingChoices(account: AccountRecord, { products, rates, rules }: ClosingFacts): ClosingChoices {
  // Without the bank's rules nothing is offered, yet the rest is still asked for, so the form
  // shows no button.
  if (!rules) return { asksForRest: true, options: [], targets: [], payers: [] }
  const { currencyIsoCode: currency, paymentRequisites: requisites, rest } = account
  const others = products.filter(({ id }) => id !== account.id)
  // Cards and other products have separate rules. If the closed account has no requisites, the
  // bank code isn't compared at all; if only the product lacks them, it fails the comparison.
  const isInReach = (product: ProductRecord) =>
    !(requisites && (isCard(product) ? rules.needSameBicRestCard : rules.needSameBicRestAccount)) ||
    product.paymentRequisites?.bic === requisites.bic

  const targets = others
    .filter(product => product.actions?.canCloseAccountTo && isInReach(product))
    .filter(({ currencyIsoCode }) => !rules.isMatchCurrencyTransferWithClosing || currencyIsoCode === currency)
  // A payer in another currency needs a rate that pairs it directly with the account's, in either
  // direction. With just a USD/RUR rate, a RUR card can pay for a USD account and a CNY account
  // can't.
  const payers = others.filter(
    ({ actions, currencyIsoCode: own }) =>
      actions?.canCloseAccountFrom &&
      (own === currency || (!rules.isMatchCurrencyCommissionWithClosing && areExchanged(rates, currency, own))),
  )
  const possible: readonly RestOption[] = targets.length > 0 ? ['TOPRODUCT', 'TOBANK'] : ['TOBANK']
  // An unknown rest isn't taken for empty, so its owner is still asked.
  const isEmpty = rest !== undefined && isZero(rest)
  return {
    asksForRest: !(isEmpty && rules.toProductNotRequiredOnZeroBalance),
    options: possible.filter(option => rules.restTransferOptions?.includes(option)),
    targets,
    payers,
  }
}

/** The customer's choice, as long as it is offered. Giving the money to the bank is never the default. */
export const restOptionOf = (
  { options }: ClosingChoices,
  { restTransferOptions: chosen }: Partial<AccountCloseValues>,
) => options.find(option => option === chosen) ?? options.find(option => option !== 'TOBANK')

/**
 * `toProductId` is null for TOBANK, but left out if TOPRODUCT is in force and no target is picked
 * yet.
 */
export interface ClosingRequest {
  readonly optionOfRest?: RestOption
  readonly toProductId?: string | null
  readonly commissionProductId?: string
}

export function closingRequest(
  choices: ClosingChoices,
  values: Partial<AccountCloseValues>,
  hasFee: boolean,
): ClosingRequest {
  const { toProductId, commissionProductId } = values
  // Becomes `false` if the rest isn't asked for, and then neither option is sent, even if the form
  // still holds one.
  const optionOfRest = choices.asksForRest && restOptionOf(choices, values)
  return {
    ...(optionOfRest === 'TOBANK' && { optionOfRest, toProductId: null }),
    ...(optionOfRest === 'TOPRODUCT' && { optionOfRest, ...(toProductId && { toProductId }) }),
    ...(hasFee && commissionProductId && { commissionProductId }),
  }
}
