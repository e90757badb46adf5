import { apiClient } from '@/core/api/apiClient'
import { embeddableAddress } from '@/core/safeUrl'
import { dayjs } from '@/i18n/dates/dayjs'
import { getDateValueFromApi } from '@/i18n/dates/read'
import { strEnd } from '@/i18n/plural'
import { localizeText } from '@/i18n/translate'
import { navigation } from '@/platform/navigation'
import type { InsuranceContractRecord } from '../productRecords'

type Contract = Pick<InsuranceContractRecord, 'contractEndDate'>

const dayForms = ['numerals/day/1', 'numerals/day/2', 'numerals/day/5'] as const

const daysLeft = ({ contractEndDate }: Contract): number =>
  contractEndDate ? getDateValueFromApi(contractEndDate).diff(dayjs().startOf('day'), 'day') : 0

export const insuranceHelpers = {
  /** How long the contract is still valid, in words. */
  period(contract: Contract): string {
    const days = daysLeft(contract)
    return days > 0
      ? localizeText('insurance/periodValidityExpires', days, strEnd(days, dayForms))
      : localizeText('insurance/periodValidityExpired')
  },

  /** The contract ends in fewer days than these and can be prolonged. */
  isExpire(contract: Contract, days = 0): boolean {
    const left = daysLeft(contract)
    return left > 0 && left < days
  },

  /**
   * The address of a product's logo: a partner's own, or a path of the bank's server. Undefined if it can't be shown.
   */
  resolvePath(path: string | undefined): string | undefined {
    if (!path) return undefined
    return /^https?:\/\//i.test(path) ? embeddableAddress(path) : `${apiClient.getPath()}${path}`
  },

  /** The click must not reach the row that contains the button. */
  sendToProlongation(event: { stopPropagation(): void }) {
    event.stopPropagation()
    navigation.move('/insurance')
  },
}
