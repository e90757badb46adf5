import type { Configs } from '@/core/data/configs'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import type { Amount } from '@/core/money'
import { addAmounts, compareAmounts, parseAmount, subtractAmounts } from '@/core/money'
import { getState } from '@/core/store/store'
import type { WorkCalendar } from '@/forms/dates/calendar/calendarGrid'
import { roundMoney } from '@/i18n/money/amounts'
import type { AccountRecord, CreditRecord, DepositRecord } from '@/products/productRecords'

/** The data from which the sums of a repayment are computed. */
export interface RepaymentContext {
  readonly credit: CreditRecord
  readonly configs: Configs
  readonly deposits: readonly DepositRecord[]
  /** The bank's days off. */
  readonly calendar?: WorkCalendar
}

const counted = (isOn: boolean | undefined, amount: Amount | undefined) => (isOn ? amount : 0)

const atLeastZero = (amount: Amount): string => roundMoney(compareAmounts(amount, 0) > 0 ? amount : 0)

/** How much of the repayment account can be used. A deposit has to keep its minimum balance. */
function getAccountRestWithRestrictions({ credit, deposits }: RepaymentContext): string {
  const deposit = deposits.find(({ id }) => id === credit.repaymentAccountId)
  return subtractAmounts(credit.repaymentAccountRest, deposit?.minDepBalance)
}

const lessRest = (
  amount: Amount | undefined,
  context: RepaymentContext,
  isOn = context.configs.creditRepayment?.accountRest,
) => roundMoney(subtractAmounts(amount, counted(isOn, getAccountRestWithRestrictions(context))))

/** The sum to pay in for the next payment. */
export function getRecommendSum(context: RepaymentContext): string {
  const { followPayAmount, overdueSum, penaltySum } = context.credit
  const settings = context.configs.creditRepayment
  const due = addAmounts(
    followPayAmount,
    counted(settings?.overdueSum, overdueSum),
    counted(settings?.fineSum, penaltySum),
  )
  return atLeastZero(lessRest(due, context))
}

/** The sum still needed to repay the whole credit. Zero or less if the account holds enough. */
export const getRestSum = (context: RepaymentContext): string => lessRest(context.credit.repaymentAmount, context)

export const getFullRepaymentAmount = (context: RepaymentContext): string => atLeastZero(getRestSum(context))

/** The sums that the bank takes before an early repayment. */
const dueBefore = ({ credit, configs: { creditEarlyRepayment: settings } }: RepaymentContext) =>
  addAmounts(
    counted(settings?.overdueSum, credit.overdueSum),
    counted(settings?.nextPaymentSum, credit.followPayAmount),
  )

/** The sum to pay in, so that `amount` can be repaid early after the next payment. */
export const getRepaymentAmount = (amount: Amount | undefined, context: RepaymentContext): string =>
  atLeastZero(lessRest(addAmounts(parseAmount(amount), dueBefore(context)), context))

/** The largest possible partial repayment. Zero or less if none is possible. */
export const getMaxEarlyRepaymentAmount = (context: RepaymentContext): string =>
  lessRest(
    subtractAmounts(context.credit.repaymentAmount, dueBefore(context)),
    context,
    context.configs.creditEarlyRepayment?.accountRest === true,
  )

/** The amount of a full early repayment. */
export const getCreditFullAmount = ({ credit, configs }: RepaymentContext): string =>
  atLeastZero(
    subtractAmounts(
      credit.repaymentAmount,
      counted(configs.creditEarlyRepayment?.accountRestFull, credit.repaymentAccountRest),
    ),
  )

/** Finds the credit whose payments go to this account. @public */
export function getCreditByLoanAccount(
  account: Pick<AccountRecord, 'id' | 'number'>,
  credits: readonly CreditRecord[],
  { creditRepayment }: Configs,
  userServices: Readonly<Record<string, boolean>>,
): CreditRecord | undefined {
  if (!userServices.creditPayment) return undefined
  const type = creditRepayment?.repaymentAccountType
  if (type === 'LOANACCOUNT') return credits.find(({ loanAccountId }) => loanAccountId === account.id)
  if (type !== 'REPAYMENTACCOUNT' || !account.number) return undefined
  return credits.find(({ repaymentAccount }) => repaymentAccount === account.number)
}

/** The context with the current data. Also used when a document is sent. */
export const contextOf = (credit: CreditRecord, state = getState()): RepaymentContext => ({
  credit,
  configs: selectData(dataIds.CONFIGS)(state),
  deposits: selectData(dataIds.DEPOSITS)(state),
  calendar: selectData(dataIds.WORK_CALENDAR)(state),
})
