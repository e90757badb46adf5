/*
 * Describes deposits to the rest of the sandbox as one Subject: routes, files, demo products,
 * configs and the rights that products get. Those rights are the action flags that openDeposit
 * demands of a source, an interest account or an end account.
 */
import { isUsable, type Product, whileUsable } from '../products/products'
import type { Subject } from '../subject'
import { closeDepositRoutes } from './closeDeposit'
import { annasDeposits } from './demoDeposits'
import { offerRoutes } from './offers'
import { openDepositRoutes } from './openDeposit'
import { depositFiles, oneDepositRoutes } from './printedDeposits'

/**
 * Shared by accounts, cards and replenishable deposits, so a flag added here reaches all three.
 */
const receivingRights = { canDepositOpenPercentTo: true, canDepositCloseTo: true }
const transferRights = whileUsable({ ...receivingRights, canDepositOpenFrom: true })

function depositFields(deposit: Product<'deposits'>) {
  const { replenishment, withDrawal, isHidden } = deposit
  // A hidden deposit gets none of these flags. Otherwise replenishment lets it receive money and
  // withDrawal lets it pay out, each independently of the other.
  const actions = {
    ...(replenishment && !isHidden && receivingRights),
    ...(withDrawal && !isHidden && { canDepositOpenFrom: true, canAccountTransferFrom: true }),
  }
  return { ...whileUsable(actions)(deposit), canClose: isUsable(deposit) }
}

/**
 * oneDepositRoutes stays last in routes, since its /v1/deposits/:id would also match fixed paths
 * below /v1/deposits/.
 */
export const deposits: Subject = {
  routes: [offerRoutes, openDepositRoutes, closeDepositRoutes, oneDepositRoutes],
  files: [depositFiles],
  products: { anna: annasDeposits },
  productFields: {
    accounts: transferRights,
    // Cards that are not debit cards, or belong to another bank, get no deposit rights.
    cards: card => (card.isDebet && !card.isForeignBank ? transferRights(card) : {}),
    deposits: depositFields,
  },
  configs: {
    depositInfo: {
      forceUpdateProduct: true,
      accountStates: ['OPEN', 'BLOCKED', 'CLOSED'],
      transferTypeForWithdrawalFromDeposit: 'ACCOUNT',
    },
    depositCalcInfo: { calcOn_off: true },
    depositClose: {
      toProductNotRequiredOnZeroBalance: true,
      earlyClose: 'Вклад закроется сегодня, а начисленные проценты будут пересчитаны.',
      scheduleClose: 'Для вклада, срок которого уже истек. Проценты сохраняются.',
    },
  },
  userServices: [
    'deposits',
    'openDepositService',
    'closeDepositService',
    'depositAliasService',
    'DepositContributionDesc',
    'DepositDetailDesc',
    'DepositPaymentDesc',
  ],
}
