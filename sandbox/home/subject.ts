/*
 * Supplies nothing but settings: the account states, product buttons and balance sources for the
 * client's main page. It adds no routes or data.
 */
import type { Subject } from '../subject'

export const home: Subject = {
  configs: {
    mainPage: { accountStates: ['OPEN', 'BLOCKED'] },
    tarvikbankConfig: { showButtonProduct: ['cardBank', 'deposit', 'credit'] },
    availableBalance: {
      displayQuantity: 2,
      accountTypes: ['CAR', 'savings'],
      cardStates: ['ACTIVE'],
      useAccount: true,
      withoutOverdraft: true,
      productList: ['ACCOUNT', 'DEBIT_CARD'],
    },
  },
}
