/*
 * Closes a deposit in two stages: one route tells the terms of the chosen way, and the other
 * serves the closing as a request to be signed. `closeDeposit` describes that request by a model
 * and rows fixed at its start, and by functions that check it, move the rest and mark the deposit
 * as closed. The check and the move look the deposit up again whenever they run, as its balance
 * may have changed by then.
 */
import * as v from 'valibot'
import { isZero } from '@/core/money'
import { DocType } from '@/documents/documentTypes'
import { serverDate } from '@/i18n/dates/format'
import { conversionTerms, restOperation } from '../accounts/closeAccount'
import type { Bank } from '../bank'
import { bankToday } from '../bankTime'
import { optionalText, readBody } from '../body'
import type { Customer } from '../customer'
import { printedSum } from '../documents/pdf'
import { type BankRequest, serveRequest } from '../documents/serveRequest'
import { findWallet, needWallet } from '../products/balances'
import { changeProduct } from '../products/productChanges'
import { refuse } from '../refusal'
import type { Routes } from '../subject'

/**
 * Both fields are optional because an empty deposit can be closed without them. For one with
 * money, `refusal` demands both.
 */
const closing = v.object({
  toProductId: optionalText,
  closeType: v.optional(v.picklist(['closeDepositServiceEarly', 'closeDepositServiceSchedule'])),
})

/**
 * The keys are the values that `closing` accepts, so a chosen way always finds its terms.
 */
const terms = {
  closeDepositServiceEarly: {
    text: '<p>Понимаю, что при досрочном закрытии проценты пересчитываются по ставке вклада «До востребования»</p>',
    needApprove: true,
  },
  closeDepositServiceSchedule: { text: '<p>После окончания срока проценты выплачиваются полностью</p>' },
}

/** The terms of the chosen way to close, and those of the conversion if the rest changes its currency. */
function offerFor(bank: Bank, customer: Customer, id: string, order: v.InferOutput<typeof closing>) {
  const { closeType, toProductId } = order
  // The target is looked up leniently, since the terms may be asked for before one is chosen, but
  // the deposit has to exist.
  const conversion = conversionTerms(bank, needDeposit(bank, customer, id), findWallet(bank, customer, toProductId))
  const offer = closeType && terms[closeType]
  // The text on conversion follows that of the chosen way, and approval is then required even for
  // a scheduled closing, which by itself needs none. With neither a way nor a conversion the offer
  // is undefined.
  return conversion ? { text: `${offer?.text ?? ''}${conversion}`, needApprove: true } : offer
}

/**
 * The id of an account or a card is refused in the same words as an unknown one.
 */
function needDeposit(bank: Bank, customer: Customer, id: string | undefined) {
  const wallet = findWallet(bank, customer, id)
  return wallet?.walletType === 'deposit' ? wallet : refuse('Вклад не найден')
}

function closeDeposit(bank: Bank, customer: Customer, id: string, order: v.InferOutput<typeof closing>): BankRequest {
  const { toProductId, closeType } = order
  // Money may come or go between the request and its signature.
  const now = () => needDeposit(bank, customer, id)
  const isEmpty = () => isZero(now().balance)
  // These values are fixed for the model and the printed rows. Whatever decides about the money
  // goes through `now` again.
  const { accountType, number, balance, currencyIsoCode, interestRate, closeDate, cards = [] } = now()
  // An id that was sent has to belong to a wallet, while an omitted one leaves the target
  // undefined, which is enough for an empty deposit.
  const target = toProductId === undefined ? undefined : needWallet(bank, customer, toProductId)
  const day = bankToday()
  return {
    model: {
      branchName: 'Отделение «Центральное»',
      closeType,
      depositId: id,
      fromAccount: number,
      depositTypeName: accountType?.fullName,
      amount: balance,
      currencyISOCode: currencyIsoCode,
      percentRate: interestRate,
      term: serverDate(closeDate) || undefined,
      toProductId,
      offer: offerFor(bank, customer, id, order),
    },
    target: { targetId: id, targetType: 'deposit', targetNumber: number },
    rows: [
      ['Остаток', printedSum(balance, currencyIsoCode)],
      ['Остаток зачислен', target?.number],
    ],
    refusal() {
      // Asked of the current deposit, so a second closing of the same one stops here.
      if (!now().canClose) return 'Этот вклад закрыть нельзя'
      if (!isEmpty() && !(target && closeType)) return 'Укажите вариант закрытия и куда перечислить остаток'
      // The closing date itself counts as ended. A deposit without such a date never ends, so it
      // can be closed only by the early way.
      const hasEnded = closeDate !== undefined && closeDate <= day
      if (closeType === 'closeDepositServiceSchedule' && !hasEnded) {
        return 'Срок вклада еще не истек: его можно закрыть только досрочно'
      }
      if (closeType === 'closeDepositServiceEarly' && hasEnded) {
        return 'Срок вклада истек: выберите плановое закрытие, и проценты сохранятся полностью'
      }
      // The rest cannot go back to the deposit that is being closed, nor to a card tied to it.
      const isOwn = toProductId === id || cards.some(card => card.id === toProductId)
      const canReceiveRest = !isOwn && findWallet(bank, customer, toProductId)?.actions?.canDepositCloseTo
      return target && !canReceiveRest ? 'На этот счет или карту остаток зачислить нельзя' : undefined
    },
    // An empty deposit moves nothing, even if a target was named. Otherwise the operation is made
    // from the deposit as it is now, not from the `amount` in the model.
    moves: () =>
      isEmpty() || !target ? [] : [{ ...restOperation(bank, now(), target), description: 'Остаток закрытого вклада' }],
    execute: () => changeProduct(bank, customer, 'deposits', id, { status: 'CLOSED', closeDate: day }),
  }
}

export function closeDepositRoutes(routes: Routes, bank: Bank) {
  routes.post('/v1/deposits/:id/close/offer', async context => {
    const order = await readBody(context, closing)
    // Spreading an undefined offer adds nothing, so the answer is then just `result: true`.
    return context.json({ result: true, ...offerFor(bank, context.get('customer'), context.req.param('id'), order) })
  })
  serveRequest(routes, bank, {
    path: '/v1/deposits/:id/close',
    docType: DocType.depositCloseType,
    title: 'Закрытие вклада',
    body: closing,
    request: (body, customer, { id = '' }) => closeDeposit(bank, customer, id, body),
  })
}
