/*
 * Registers the insurance contract window: its content is loaded by a dynamic import when asked
 * for, and closeProduct runs when it closes.
 */
import type { WindowTable } from '@/platform/modal/windows'
import { closeProduct } from '@/productPages/closeProduct'

declare module '@/platform/modal/windows' {
  interface WindowPages {
    readonly INSURANCE_CONTRACT: 'details'
  }
}

export const insuranceWindows = {
  INSURANCE_CONTRACT: {
    content: () => import('./contracts/InsuranceContractModal').then(module => module.InsuranceContractModal),
    onClose: closeProduct,
  },
} satisfies WindowTable
