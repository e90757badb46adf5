/*
 * Describes what transfers add to the stand: a route, the flags that products carry, the user's
 * permitted actions and the configs. The product flags go through `whileUsable`, which wraps them
 * for each kind of product.
 */
import { whileUsable } from '../products/products'
import type { Subject } from '../subject'
import { ownTransferRoutes } from './ownTransfer'

const gives = {
  canAccountTransferFrom: true,
  canAccountTransferConvFrom: true,
  canPhoneNumberTransferFrom: true,
  canBeWithdrawSrc: true,
}
/**
 * Deposits get this set alone, so they carry the flags of a receiver and none of a source;
 * accounts and cards get both sets.
 */
const takes = { canAccountTransferTo: true, canAccountTransferConvTo: true }

export const transfers: Subject = {
  routes: [ownTransferRoutes],
  productFields: {
    accounts: whileUsable({ ...gives, ...takes }),
    cards: whileUsable({ ...gives, ...takes }),
    deposits: whileUsable(takes),
  },
  user: () => ({
    actions: {
      canAccountTransfer: true,
      canFriendTransfer: true,
      canForeignCardTransfer: true,
      canPhoneNumberTransfer: true,
      canPrivateTransfer: true,
      canIndividualTransfer: true,
      canLegalTransfer: true,
      canBudgetTransfer: true,
      canCurrencyTransfer: true,
    },
  }),
  configs: {
    accountTransfer: { fillingAmountWhenReplenishingCreditCard: true },
    p2pTransferConfig: { p2pServiceId: 'Intervale' },
  },
  userServices: ['visaTransfer'],
}
