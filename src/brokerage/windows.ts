/*
 * Registers the brokerage windows: which pages each can show, how its content is loaded and what
 * closes it. The imports are dynamic, so a modal's code is loaded only when its `content` is
 * called.
 */
import { closeOperation } from '@/history/windows'
import type { WindowTable } from '@/platform/modal/windows'
import { closeProduct } from '@/productPages/closeProduct'

declare module '@/platform/modal/windows' {
  interface WindowPages {
    readonly BROKERAGEACCOUNT:
      | 'actions'
      | 'details'
      | 'brokerageTransactions'
      | 'monetary'
      | 'securities'
      | 'bankingDetails'
    /**
     * The page name has to agree with the key in the `pages` of the stock window.
     */
    readonly BROKERAGESTOCK: 'details'
    readonly BROKERAGEACCOUNTS_OPERATIONS: 'details' | 'sendEmail'
  }
}

export const brokerageWindows = {
  BROKERAGEACCOUNT: {
    content: () => import('./account/BrokerageAccountModal').then(module => module.BrokerageAccountModal),
    onClose: closeProduct,
  },
  BROKERAGESTOCK: {
    content: () => import('./security/BrokerageStockModal').then(module => module.BrokerageStockModal),
    onClose: closeProduct,
  },
  BROKERAGEACCOUNTS_OPERATIONS: {
    content: () => import('./operations/BrokerageOperationModal').then(module => module.BrokerageOperationModal),
    onClose: closeOperation,
  },
} satisfies WindowTable
