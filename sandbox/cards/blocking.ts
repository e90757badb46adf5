import * as v from 'valibot'
import { DocType } from '@/documents/documentTypes'
import { dayjs } from '@/i18n/dates/dayjs'
import type { Bank } from '../bank'
import { optionalText } from '../body'
import { perCustomer } from '../perCustomer'
import { refuse } from '../refusal'
import type { Routes } from '../subject'
import { needReason } from './reasons'
import { type HeldCard, serveCardRequest } from './serveCardRequest'

const wrongPeriod = 'Период блокировки указан неверно'
const day = v.nullish(v.pipe(v.string(), v.isoDate(wrongPeriod)))
const longestTimer = 2 ** 31 - 1

/** By the card's id, the timer for the next change of status in a temporary block. */
const timersOf = perCustomer(() => new Map<string, ReturnType<typeof setTimeout>>())

/** The bank's days begin at midnight in Moscow. */
const startOf = (date: string) => dayjs(`${date}T00:00:00+03:00`)

function blockForPeriod(bank: Bank, { card, customer, change }: HeldCard, from: string, to: string) {
  function at(time: number, act: () => void) {
    const wait = time - Date.now()
    if (wait <= 0) act()
    else timersOf(bank, customer).set(card.id, setTimeout(at, Math.min(wait, longestTimer), time, act).unref())
  }
  at(startOf(from).valueOf(), () => {
    change({ status: 'BLOCKED' })
    at(startOf(to).add(1, 'day').valueOf(), () => change({ status: 'ACTIVE' }))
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
      const period = blocks && temporary ? (from && to && from <= to ? { from, to } : refuse(wrongPeriod)) : undefined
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
        rows: [
          row,
          ['Период', period && [period.from, period.to].map(date => dayjs(date).format('DD.MM.YYYY')).join(' — ')],
        ],
        execute() {
          clearTimeout(timersOf(bank, customer).get(card.id))
          if (period) blockForPeriod(bank, held, period.from, period.to)
          else change({ status: blocks ? 'BLOCKED' : 'ACTIVE' })
        },
      }
    },
  })
}
