import { asFailure, tellFailure } from '@/confirmation/flow/failure'
import { apiClient } from '@/core/api/apiClient'
import { path } from '@/core/api/path'
import { takeTurns } from '@/core/api/quietRequest'
import { recordOf } from '@/core/store/fetchedStages'
import { AppLoader } from '@/platform/loader/appLoader'
import { depositModalActions } from '@/productPages/productRecordSlices'
import type { DepositRecord } from '@/products/productRecords'

const takeTurn = takeTurns()

export const depositActions = {
  /**
   * Reads the deposit, which the bank requires before it is shown. Gives false on a failure, which the customer is told
   * about here.
   */
  async fetchDeposit(id: string): Promise<boolean> {
    const isWanted = takeTurn()
    AppLoader.showPageLoader()
    try {
      const deposit = recordOf(await apiClient.get<Partial<DepositRecord>>(path`v1/deposits/${id}`))
      if (isWanted()) depositModalActions.fetch(deposit)
    } catch (error) {
      if (!isWanted()) return true
      void tellFailure(asFailure(error))
      return false
    } finally {
      void AppLoader.hidePageLoader()
    }
    return true
  },

  resetDepositModal() {
    takeTurn()
    depositModalActions.reset()
  },
}
