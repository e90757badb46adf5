/*
 * Ties the account routes, the contract file, the demo accounts and the settings into one subject
 * of the sandbox. The rights computed for products here are the ones that closing an account
 * checks, for the account, the target of the rest and the payer of the fee.
 */
import { isUsable, whileUsable } from '../products/products'
import type { Subject } from '../subject'
import { closeAccountRoutes, restOptions } from './closeAccount'
import { annasAccounts } from './demoAccounts'
import { accountContractFiles, openAccountRoutes } from './openAccount'

const transferRights = whileUsable({ canCloseAccountTo: true, canCloseAccountFrom: true })

export const accounts: Subject = {
  routes: [openAccountRoutes, closeAccountRoutes],
  files: [accountContractFiles],
  products: { anna: annasAccounts },
  productFields: {
    // An empty list of cards counts as no cards, so it doesn't stop a closing.
    accounts: account => ({ ...transferRights(account), canClose: isUsable(account) && !account.cards?.length }),
    // Other cards get neither right, so they can't take a rest or pay the fee.
    cards: card => (card.isDebet && !card.isForeignBank ? transferRights(card) : {}),
    deposits: whileUsable({ canCloseAccountTo: true }),
  },
  configs: {
    accountInfo: {
      forceUpdateProduct: true,
      accountStates: ['OPEN', 'BLOCKED', 'CLOSED'],
      transferTypeForWithdrawalFromAccount: 'ACCOUNT',
    },
    accountService: { restTransferOptions: restOptions, toProductNotRequiredOnZeroBalance: true },
  },
  userServices: [
    'accounts',
    'openAccountService',
    'closeAccountService',
    'AccountDetailDesc',
    'AccountPaymentInfoDesc',
    'accountAliasService',
  ],
}
