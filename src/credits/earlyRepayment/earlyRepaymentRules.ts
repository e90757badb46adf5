import type { Configs } from '@/core/data/configs'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { earlyRepayment } from '@/core/serverValues'
import { createSelector } from '@/core/store/createSelector'
import type { RootState } from '@/core/store/state'
import type { WorkCalendar } from '@/forms/dates/calendar/calendarGrid'
import { firstOpenDay } from '@/i18n/bankTime'
import { addDays, readDay } from '@/i18n/dates/days'
import { offeredProducts } from '@/products/offeredProducts'
import type { CreditRecord, ProductRecord } from '@/products/productRecords'
import { isOpenToEarlyRepayment } from '../creditRules'
import type { RepaymentContext } from '../repayment/creditRepaymentAmounts'
import { repaymentSources } from '../repayment/repaymentSources'

declare module '@/core/data/configs' {
  interface Configs {
    readonly creditEarlyRepayment?: {
      readonly fromProductChoiceType?: string
      /** The kinds of repayment that the page of one credit offers. */
      readonly earlyRepaymentType?: readonly string[]
      /** The amount of a full repayment is filled in and can't be changed. */
      readonly amountAutoFill?: boolean
      /** Which sums are included in the calculated amounts. */
      readonly accountRestFull?: boolean
      readonly overdueSum?: boolean
      readonly nextPaymentSum?: boolean
      readonly accountRest?: boolean
      readonly isShowReduceBlock?: boolean
      readonly isShowScheduleBlock?: boolean
      /** For this many days after its issue, a car credit can be repaid on any day. */
      readonly autoCreditEarlyRepaymentPeriod?: number
      readonly partEarlyRepaymentDateNote?: string
      readonly fullEarlyRepaymentDateNote?: string
    }
  }
  interface TarvikbankConfig {
    readonly creditRepaymentInfoLink?: string
    /** Text with markup. */
    readonly creditRepaymentAddInfo?: string
  }
}

declare module '@/core/data/dataSlice' {
  interface DataRecords {
    readonly WORK_CALENDAR: WorkCalendar
  }
}

const { ACCOUNT, CHOICE, FULL, PARTLY } = earlyRepayment

const allTypes = [
  { code: PARTLY, label: 'earlyRepayment/partlyRepayment' },
  { code: FULL, label: 'earlyRepayment/fullRepayment' },
] as const

export const repaymentTypes = ({ creditEarlyRepayment }: Configs) =>
  allTypes.filter(({ code }) => creditEarlyRepayment?.earlyRepaymentType?.includes(code))

/** "picked": the customer chooses one of their products. "named": the repayment account is not one of them. */
export function sourceKind({ creditEarlyRepayment }: Configs, credit: CreditRecord | undefined) {
  const choice = creditEarlyRepayment?.fromProductChoiceType
  if (choice === CHOICE || (choice === ACCOUNT && credit?.repaymentAccountId)) return 'picked'
  return choice === ACCOUNT && credit?.repaymentAccount ? 'named' : undefined
}

export function earlySources(state: RootState, credit: CreditRecord | undefined): readonly ProductRecord[] {
  const isFixed = selectData(dataIds.CONFIGS)(state).creditEarlyRepayment?.fromProductChoiceType === ACCOUNT
  const only = isFixed ? credit?.repaymentAccountId : undefined
  return repaymentSources(state, credit, 'canCreditEarlyRepayment').filter(({ id }) => !only || id === only)
}

/** The product that pays at once. What the bank takes from the repayment account can be paid in until then. */
export const payerOf = (state: RootState, credit: CreditRecord, source: string | null | undefined) =>
  selectData(dataIds.CONFIGS)(state).creditEarlyRepayment?.fromProductChoiceType === CHOICE
    ? earlySources(state, credit).find(({ id }) => id === source)
    : undefined

export const creditsToRepay = createSelector([offeredProducts.credits], credits =>
  credits.filter(isOpenToEarlyRepayment),
)

/** The period after the issue of a credit in which the customer may choose the day. */
export function dateWindow({ credit, configs }: RepaymentContext) {
  const today = firstOpenDay()
  const end = addDays(
    readDay(credit.issueDate) ?? today,
    configs.creditEarlyRepayment?.autoCreditEarlyRepaymentPeriod || 30,
  )
  const nextPayment = readDay(credit.followPayDate)
  return {
    today,
    end,
    nextPayment,
    isOpen: today <= end,
    endsBeforePayment: nextPayment !== undefined && nextPayment > end,
  }
}
