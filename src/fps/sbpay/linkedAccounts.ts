/*
 * Joins each SBPay link with the account or deposit whose number it carries, and with the card
 * behind it if there is one. The links lead: their order is kept, and a product without a link
 * doesn't appear.
 */
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { createSelector } from '@/core/store/createSelector'
import { getProductTitle, productLine } from '@/products/helpers/productTexts'
import type { AccountRecord, DepositRecord } from '@/products/productRecords'
import { depositSelectors } from '@/products/productSelectors'
import type { FpsPayLink } from './fpsPayLinks'

export interface LinkedAccount {
  readonly link: FpsPayLink
  readonly product: AccountRecord | DepositRecord
  /** The card through which the account is linked. */
  readonly additionalDescription?: string | undefined
}

/** Links whose account is unknown are left out. */
export const selectLinkedAccounts = createSelector(
  [
    selectData(dataIds.FPS_PAY_LINKED_ACCOUNTS),
    selectData(dataIds.ACCOUNTS),
    depositSelectors.visibleDeposits,
    selectData(dataIds.CARDS),
  ],
  (links, accounts, deposits, cards): readonly LinkedAccount[] =>
    links.flatMap(link => {
      const { accountNumber, productType, productNumber } = link
      // Accounts are searched before deposits, so an account would win if both had the number.
      const product = [...accounts, ...deposits.data].find(({ number }) => number === accountNumber)
      // A card has to match by its own number and by its account. For a link of another product
      // type nothing matches, and the description stays undefined.
      const card = cards.find(
        ({ number, paymentRequisites, isHidden }) =>
          productType === 'card' &&
          !isHidden &&
          number === productNumber &&
          paymentRequisites?.account === accountNumber,
      )
      const additionalDescription = card && `${getProductTitle(card)} ${productLine(card)}`
      // The empty array makes flatMap drop the link, where map would leave a hole.
      return product ? { link, product, additionalDescription } : []
    }),
)
