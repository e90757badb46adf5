/*
 * Decides which accounts, cards and deposits can take part in a payment. Each config holds the
 * base filter of its kind, and `getDepositSources` joins the lists that pass: accounts first, then
 * cards, then deposits. Dates and permissions of a deposit are a separate question, answered by
 * `additionFilter` for one direction of a transfer.
 */
import { bankToday, hasPassed } from '@/i18n/bankTime'
import type { Day } from '@/i18n/dates/days'
import type { AccountRecord, CardRecord, DepositRecord } from '../productRecords'

export const transferDirection = { FROM: 'TRANSFER_DIRECTION.FROM', TO: 'TRANSFER_DIRECTION.TO' } as const
export type TransferDirection = (typeof transferDirection)[keyof typeof transferDirection]

/**
 * A record without `isHidden` counts as visible, but one without `status` fails.
 */
const isOpen = ({ isHidden, status }: AccountRecord | DepositRecord): boolean => !isHidden && status === 'OPEN'

/**
 * A missing bound leaves its side open, so with neither date the answer is true. The first day
 * itself counts: only a `from` later than the bank's today fails.
 */
const isNowWithin = (from: Day | undefined, to: Day | undefined): boolean =>
  !(from && from > bankToday()) && !(to && hasPassed(to))

export const accountConfig = { baseFilter: isOpen }

export const cardConfig = {
  baseFilter: ({ isHidden, isForeignBank, status }: CardRecord): boolean =>
    !isHidden && !isForeignBank && status === 'ACTIVE',
}

export const depositConfig = {
  baseFilter: isOpen,
  /** Whether money may be taken from the deposit or put into it now. */
  additionFilter(deposit: DepositRecord, direction?: TransferDirection): boolean {
    if (direction === transferDirection.FROM) {
      return Boolean(deposit.withDrawal) && isNowWithin(deposit.startDateWithdrawal, deposit.endDateWithdrawal)
    }
    if (direction === transferDirection.TO) {
      return (
        Boolean(deposit.replenishment) && isNowWithin(deposit.startDateReplenishment, deposit.endDateRepleenishment)
      )
    }
    // Without a direction neither the flags nor the dates are looked at.
    return true
  },
}

interface Sources {
  readonly accounts?: readonly AccountRecord[]
  readonly cards?: readonly CardRecord[]
  readonly deposits?: readonly DepositRecord[]
}

/** The products that a new deposit can be paid from. */
export const getDepositSources = ({ accounts = [], cards = [], deposits = [] }: Sources) => [
  ...accounts.filter(accountConfig.baseFilter),
  ...cards.filter(cardConfig.baseFilter),
  ...deposits.filter(depositConfig.baseFilter),
]
