import type { entityTypes } from '@/core/data/entityTypes'
import { dayjs } from '@/i18n/dates/dayjs'
import { getDateValueFromApi } from '@/i18n/dates/read'
import { localizeText } from '@/i18n/translate'
import { navigation } from '@/platform/navigation'

export interface InsuranceContractRecord {
  readonly id: string
  readonly entityType: typeof entityTypes.INSURANCE_CONTRACT
  readonly name?: string
  readonly contractEndDate?: string
}

declare module '@/core/data/dataSlice' {
  interface DataRecords {
    readonly INSURANCE_CONTRACT: readonly InsuranceContractRecord[]
  }
}

type Contract = Pick<InsuranceContractRecord, 'contractEndDate'>

const daysLeft = ({ contractEndDate }: Contract): number =>
  contractEndDate ? getDateValueFromApi(contractEndDate).diff(dayjs().startOf('day'), 'day') : 0

export const insuranceHelpers = {
  /** How long the contract is good for, in words. */
  period(contract: Contract): string {
    const days = daysLeft(contract)
    return days > 0
      ? localizeText('insurance/periodValidityExpires', days)
      : localizeText('insurance/periodValidityExpired')
  },

  /** The contract ends in fewer days than these and can be prolonged. */
  isExpire(contract: Contract, days = 0): boolean {
    const left = daysLeft(contract)
    return left > 0 && left < days
  },

  /** The press is not one on the row that holds the button. */
  sendToProlongation(event: { stopPropagation(): void }) {
    event.stopPropagation()
    navigation.move('/insurance')
  },
}
