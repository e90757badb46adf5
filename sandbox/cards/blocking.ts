/*
 * Blocks and unblocks a card, at once or for a period of days. The route turns a request into a
 * description of the document, and its execute step changes the card. A temporary block sets a
 * timer for its start and, once begun, another for its end. Both share one place per card in
 * timersOf, so a later order can cancel what is pending.
 */
import * as v from 'valibot'
import { DocType } from '@/documents/documentTypes'
import { addDays, type Day } from '@/i18n/dates/days'
import { serverDate } from '@/i18n/dates/format'
import type { Bank } from '../bank'
import { bankToday, momentOn } from '../bankTime'
import { dayText, optionalText } from '../body'
import { perCustomer } from '../perCustomer'
import { refuse } from '../refusal'
import type { Routes } from '../subject'
import { needReason } from './reasons'
import { type HeldCard, serveCardRequest } from './serveCardRequest'

const wrongPeriod = 'Период блокировки указан неверно'
const day = v.nullish(dayText(wrongPeriod))
/**
 * Node keeps a delay in 32 bits and fires almost at once when it is longer, so waits are cut to
 * this many milliseconds, about 24.8 days.
 */
const longestTimer = 2 ** 31 - 1

/** By the card's id, the timer for the next change of status in a temporary block. */
const timersOf = perCustomer(() => new Map<string, ReturnType<typeof setTimeout>>())

interface BlockPeriod {
  readonly from: Day
  readonly to: Day
}

/** The days on which the card will be blocked, both included. A block from a day that has begun starts at once. */
function periodOf(from: Day | null | undefined, to: Day | null | undefined): BlockPeriod {
  if (!from || !to || from > to) refuse(wrongPeriod)
  // Only the start moves to today. On 1 March a period from 27 to 28 February becomes 1 March to
  // 28 February, which the refusal below catches by its last day.
  return { from: from < bankToday() ? bankToday() : from, to }
}

function blockForPeriod(bank: Bank, { card, customer, change }: HeldCard, { from, to }: BlockPeriod) {
  // Acts at once if the moment has come, or else calls itself again later with the same moment. A
  // wait of 40 days, 3,456,000,000 ms, takes a first timer of 2,147,483,647 ms and a second for
  // the rest. The timers are unref'd, so they don't keep the process running.
  function at(moment: Date, act: () => void) {
    const wait = moment.getTime() - Date.now()
    if (wait <= 0) act()
    else timersOf(bank, customer).set(card.id, setTimeout(at, Math.min(wait, longestTimer), moment, act).unref())
  }
  at(momentOn(from), () => {
    change({ status: 'BLOCKED' })
    // The block ends when the day after the last one begins, so the last day counts in full.
    at(momentOn(addDays(to, 1)), () => change({ status: 'ACTIVE' }))
  })
}

export function blockingRoutes(routes: Routes, bank: Bank) {
  serveCardRequest(routes, bank, {
    segment: 'blocked',
    body: v.object({
      value: v.boolean(),
      temporary: v.optional(v.boolean()),
      startBlockDate: day,
      endBlockDate: day,
      reason: optionalText,
      reissueReasonText: v.nullish(v.string()),
    }),
    request({ value: blocks, temporary, startBlockDate: from, endBlockDate: to, ...body }, held) {
      const { card, customer, change } = held
      const { requestReason, typed, row } = needReason(
        blocks ? 'BLOCKING' : 'UNBLOCKING',
        body.reason,
        body.reissueReasonText,
      )
      const period = blocks && temporary ? periodOf(from, to) : undefined
      const block = {
        docType: DocType.cardBlockType,
        title: 'Блокировка карты',
        needs: period ? 'canTempBlock' : 'canBlock',
      } as const
      const unblock = { docType: DocType.cardUnblockType, title: 'Разблокировка карты', needs: 'canUnblock' } as const
      return {
        ...(blocks ? block : unblock),
        ...(blocks && card.status === 'BLOCKED' && { otherwise: 'Карта уже заблокирована' }),
        model: { requestReason, reissueReasonText: typed, startBlockDate: period?.from, endBlockDate: period?.to },
        rows: [row, ['Период', period && [period.from, period.to].map(serverDate).join(' — ')]],
        refusal: () => (period && period.to < bankToday() ? 'Период блокировки уже закончился' : undefined),
        execute() {
          // An old timer must go first, or it would later overturn this order, such as making a
          // card active that is now blocked for good.
          clearTimeout(timersOf(bank, customer).get(card.id))
          if (period) blockForPeriod(bank, held, period)
          else change({ status: blocks ? 'BLOCKED' : 'ACTIVE' })
        },
      }
    },
  })
}
