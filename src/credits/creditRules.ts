import type { Configs } from '@/core/data/configs'
import { earlyRepayment } from '@/core/serverValues'
import { isEmpty } from '@/core/utils/values'
import { hasPassed } from '@/i18n/bankTime'
import type { CreditRecord } from '@/products/productRecords'

const hasEnded = ({ endDate }: CreditRecord) => endDate !== undefined && hasPassed(endDate)

/** The rule for pages on which the customer chooses a credit. */
export const isOpenToEarlyRepayment = (credit: CreditRecord): boolean =>
  credit.actions?.canCreditEarlyRepayment === true && !hasEnded(credit)

/** The stricter rule for the menus of one credit. Its page has no fields for a bank that sets no kind of repayment. */
export const offersEarlyRepayment = (credit: CreditRecord, { creditEarlyRepayment }: Configs): boolean =>
  !isEmpty(creditEarlyRepayment?.earlyRepaymentType) &&
  isOpenToEarlyRepayment(credit) &&
  credit.status?.toUpperCase() === 'UNPAID' &&
  credit.earlyRepayment?.toUpperCase() !== earlyRepayment.FORBIDDEN
