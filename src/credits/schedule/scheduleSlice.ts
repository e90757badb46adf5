import { path } from '@/core/api/path'
import type { Amount } from '@/core/money'
import { fetchStatusWrappers } from '@/core/store/fetchStatus'
import { declareSlice } from '@/core/store/slice'
import { getState } from '@/core/store/store'
import type { EmailReply } from '@/documents/emailActions'
import { emailActions, tellMailing } from '@/documents/emailActions'
import type { Day } from '@/i18n/dates/days'
import { creditsState } from '../startingState'

export interface SchedulePay {
  readonly paymentNumber: number
  readonly endDate?: Day
  readonly amount?: Amount
  /** How much of the payment is interest, and how much principal. */
  readonly percent?: Amount
  readonly mainDebtAmount?: Amount
  readonly commission?: Amount
  /** The debt after this payment. */
  readonly restSum?: Amount
  /** FULL, WANTAGE, OVERFLOW, PREPAYMENT or NOT_PAID. */
  readonly repaid?: string
}

export interface SchedulePart {
  readonly paymentsDataList?: readonly SchedulePay[]
  readonly totalAmount?: Amount
  readonly totalPercent?: Amount
  readonly totalMainDebtAmount?: Amount
  readonly totalCommission?: Amount
}

interface CreditScheduleReply extends Pick<EmailReply, 'outputMessages'> {
  /** One common list, or separate lists of past and planned payments. An answer without it is a refusal. */
  readonly pays?: Readonly<Partial<Record<'plan' | 'fact' | 'common', SchedulePart>>>
  /** The page size of the two tables. */
  readonly paysCount?: number
  /** The id under which the bank keeps this schedule for printing and mailing. */
  readonly storedDataId?: string
}

export interface Schedule extends CreditScheduleReply {
  readonly planCurrentPage: number
  readonly factCurrentPage: number
}

const { fetching, fetched, fetchError } = fetchStatusWrappers
const initial = creditsState.credits.schedule.data

const { fetchCreditsSchedule, changeSchedulePage } = declareSlice('credits.schedule', 'CREDITS.', {
  fetchCreditsSchedule: {
    request: () => fetching(initial),
    success: (_, reply: CreditScheduleReply) =>
      reply.pays
        ? fetched({ ...reply, ...initial })
        : fetchError(
            initial,
            reply.outputMessages?.map(({ message }) => message),
          ),
    failure: () => fetchError(initial, undefined),
  },
  changeSchedulePage: (state, { type, page }: { readonly type: 'plan' | 'fact'; readonly page: number }) => ({
    ...state,
    data: { ...state.data, [`${type}CurrentPage`]: page },
  }),
})

export const schedulePath = (creditId: string) => path`credits/${creditId}/schedule`

export const scheduleActions = {
  changeSchedulePage,
  fetchCreditsSchedule: (creditId: string) => fetchCreditsSchedule({ url: `v1/${schedulePath(creditId)}` }),

  /** Ends when the customer has been shown the outcome. */
  async sendScheduleByEmail(creditId: string, email: string) {
    const { storedDataId } = getState().credits.schedule.data
    const reply = await emailActions.sendByEmail({ storedDataId, email }, `v1/${schedulePath(creditId)}/mail`)
    tellMailing(reply, 'credits')
  },
}
