import { quietRequest } from '@/core/api/quietRequest'
import { parseAmount } from '@/core/money'
import { type FetchStatus, fetchStatuses } from '@/core/store/fetchStatus'
import type { Command, Request } from '@/core/store/slice'
import type { TransferCommission } from '../documentRecords'

/** The fee of an operation, in the state of its page. */
export interface Fee {
  readonly commission: TransferCommission | null
  readonly commissionStatus?: FetchStatus
}

const { FETCHING, FETCHED, FETCH_ERROR, NOT_FETCHED } = fetchStatuses

/** The handlers of a slice that holds a fee. An answer that comes after `clearCommission` is ignored. */
export const feeHandlers = <State extends Fee>() => ({
  fetchCommission: {
    request: (state: State): State => ({ ...state, commission: null, commissionStatus: FETCHING }),
    success: (state: State, commission: TransferCommission): State =>
      state.commissionStatus === FETCHING ? { ...state, commission, commissionStatus: FETCHED } : state,
    failure: (state: State): State =>
      state.commissionStatus === FETCHING ? { ...state, commissionStatus: FETCH_ERROR } : state,
  },
  clearCommission: (state: State): State =>
    (state.commissionStatus ?? NOT_FETCHED) === NOT_FETCHED && state.commission === null
      ? state
      : { ...state, commission: null, commissionStatus: NOT_FETCHED },
})

export interface FeeActions {
  readonly fetchCommission: Request<TransferCommission>
  readonly clearCommission: Command
}

/** A refusal, or a word in place of a sum, doesn't mean that there is no fee. */
const isFee = ({ result, amount, minAmount, maxAmount }: TransferCommission & { readonly result?: boolean }) =>
  result !== false && [amount, minAmount, maxAmount].every(sum => !sum || parseAmount(sum) !== undefined)

/** Asks the bank for the fee and puts it into such a slice. To be passed to `useQuestion`. */
export const feeAsker = <Question>(
  { fetchCommission, clearCommission }: FeeActions,
  send: (question: Question) => Promise<TransferCommission>,
  wait?: number,
) =>
  quietRequest({
    wait,
    forget: clearCommission,
    send(question: Question) {
      fetchCommission.request()
      return send(question)
    },
    take: fee => (fee && isFee(fee) ? fetchCommission.success(fee) : fetchCommission.failure(undefined)),
  })
