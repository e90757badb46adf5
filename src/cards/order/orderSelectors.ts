/*
 * Derives from the store what a card order needs: its catalogue, settings, first payment, accounts
 * and delivery region. The order kind and the chosen card are passed in, and a parent card id
 * switches several rules to those of an additional card. `catalogueOf` feeds the choice of main
 * fields, whose resulting card is then the input for the payment, credit and account lookups.
 */
import type { CardInfoConfig } from '@/core/data/configs'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { createSelector } from '@/core/store/createSelector'
import type { RootState } from '@/core/store/state'
import { getUniqueValuesFromArray } from '@/core/utils/lists'
import { offeredProducts } from '@/products/offeredProducts'
import type { ProductRecord } from '@/products/productRecords'
import { type Catalogue, type ChosenCard, fieldsOrderOf } from './mainFields'
import type { OrderKind } from './orderKinds'

const accountsOf = selectData(dataIds.ACCOUNTS)
const cardsOf = selectData(dataIds.CARDS)
const depositsOf = selectData(dataIds.DEPOSITS)
const noSettings: CardInfoConfig = {}

export const cardInfoOf = (state: RootState) => selectData(dataIds.CONFIGS)(state).cardInfo ?? noSettings

/**
 * Credit orders read only their own section. If it is missing the result is undefined, with no
 * fallback to the general settings, and `catalogueOf` then uses the default field order.
 */
export function kindSettingsOf(state: RootState, { isCredit }: OrderKind) {
  const { cardInfo } = selectData(dataIds.CONFIGS)(state)
  return isCredit ? cardInfo?.creditCard : cardInfo
}

export const getParentCard = (state: RootState, { parentCardId }: OrderKind) =>
  cardsOf(state).find(({ id }) => id === parentCardId)

export const catalogueOf = (state: RootState, kind: OrderKind): Catalogue => ({
  cardKindId: kind.cardKindId,
  cardTerms: state.cards.cardRequest.cardTerms,
  cardVendors: selectData(dataIds.CARD_VENDORS)(state),
  fieldsOrder: fieldsOrderOf(kind.cardKindId, kindSettingsOf(state, kind)?.newCardFields),
  parentCurrency: getParentCard(state, kind)?.currencyIsoCode,
})

/**
 * Credit and additional cards have no first payment. Otherwise the entry in the card's currency is
 * taken, and undefined means that there is none.
 */
export const firstPayOf = ({ isCredit, parentCardId }: OrderKind, { terms, currencyIsoCode }: ChosenCard) =>
  isCredit || parentCardId ? undefined : terms.firstPays?.find(pay => pay.currencyIsoCode === currencyIsoCode)

export const creditTermOf = ({ program, currencyIsoCode }: ChosenCard) =>
  program.terms?.find(({ currency }) => currency.isoCode === currencyIsoCode)

/** The accounts to which the card can be attached. An additional card can have only that of its main card. */
export function cardAccountsSelector(state: RootState, kind: OrderKind, isoCode: string) {
  const parentsAccount = getParentCard(state, kind)?.paymentRequisites?.account
  const accounts = kind.parentCardId ? accountsOf(state) : offeredProducts.accounts(state)
  // The account is matched by number. Without the check for undefined, a main card with no known
  // account would match accounts that have no number.
  return accounts.filter(
    ({ currencyIsoCode, accountType, status, number }) =>
      currencyIsoCode === isoCode &&
      accountType?.allowAttachCard &&
      (status === 'OPEN' || status === 'ACTIVE') &&
      (!kind.parentCardId || (parentsAccount !== undefined && number === parentsAccount)),
  )
}

/** Whether the card has to be attached to an account that the customer doesn't have yet. */
export const lacksCardAccount = (state: RootState, kind: OrderKind, { terms, currencyIsoCode }: ChosenCard): boolean =>
  Boolean(terms.accountRequired && !kind.isCredit && !kind.parentCardId) &&
  cardAccountsSelector(state, kind, currencyIsoCode).length === 0

/**
 * Each product type has its own conditions before the shared ones. Accounts must be 'OPEN' here,
 * although `cardAccountsSelector` also accepts 'ACTIVE'.
 */
export const firstPayFromSources = createSelector(
  [accountsOf, cardsOf, depositsOf],
  (accounts, cards, deposits): readonly ProductRecord[] =>
    [
      ...accounts.filter(({ status }) => status === 'OPEN'),
      ...cards.filter(card => !card.isForeignBank && card.status === 'ACTIVE' && card.isWithdrawal),
      ...deposits.filter(({ status, withDrawal }) => status === 'OPEN' && withDrawal),
    ].filter(({ isHidden, actions }) => !isHidden && actions?.canCardOpenFrom),
)

/** The products that can receive a transfer between the customer's own products. */
export const restTransferTargets = createSelector(
  [accountsOf, cardsOf, depositsOf],
  (...lists): readonly ProductRecord[] =>
    getUniqueValuesFromArray(
      lists
        .flat()
        .filter(({ isHidden, isForeignBank }) => !isHidden && !isForeignBank)
        .filter(({ actions }) => actions?.canAccountTransferTo || actions?.canAccountTransferConvTo),
      'id',
    ),
)

export function showReminderBlock(state: RootState): boolean {
  const { cardInfo } = selectData(dataIds.CONFIGS)(state)
  // An account's own card entries are used only for their ids; the status comes from the loaded
  // cards. A card missing there counts as not active.
  const isActive = ({ id }: { readonly id: string }) =>
    cardsOf(state).some(card => card.id === id && card.status === 'ACTIVE')
  // One active card on an account of a listed type is enough to hide the block. Without
  // `specTypes` no account counts as special.
  const hasSpecialCard = accountsOf(state).some(
    ({ accountType, cards }) => cardInfo?.specTypes?.includes(accountType?.typeId ?? '') && cards?.some(isActive),
  )
  const hasQuestions = selectData(dataIds.CARD_BLOCK_REMINDERS)(state).length > 0
  return cardInfo?.newCardBlockPassQuestionEnabled === true && hasQuestions && !hasSpecialCard
}

/** The region in which the bank plans to hand out the card. If the list doesn't have it, the customer chooses one. */
export function presetRegionOf(state: RootState) {
  const named = state.cards.cardRequest.initFormData.model?.delivery?.regionId
  // The id is kept only if the region list contains it, so an unknown or absent region gives
  // undefined.
  const id = selectData(dataIds.DELIVERY_REGIONS)(state).find(region => region.id === named)?.id
  // A known region is fixed unless the settings allow editing, so a missing setting also fixes it.
  // `fixedValues` then overwrites whatever region the form held.
  return { id, isFixed: id !== undefined && !cardInfoOf(state).newCardEditAvailable }
}
