/*
 * Closes an account and sends what is left on it to another product of the customer or to the
 * bank. One route previews the terms of a conversion; the other gives serveRequest a description
 * of the whole order, with what to show, the fee, a check, the money moves and the final change.
 * The text, the printed rows and the real move are all built by restOperation, so their sums are
 * worked out in one way. What is shown comes from the account as first read, while the check and
 * the moves read it anew.
 */
import * as v from 'valibot'
import type { RestOption } from '@/accounts/accountRules'
import { isZero } from '@/core/money'
import { DocType } from '@/documents/documentTypes'
import type { Bank } from '../bank'
import { bankToday } from '../bankTime'
import { optionalText, readBody } from '../body'
import { replaceRepaymentAccount } from '../credits/repayments'
import type { Customer } from '../customer'
import { type PrintedRow, printedSum } from '../documents/pdf'
import { type BankRequest, serveRequest } from '../documents/serveRequest'
import type { NewOperation } from '../history/ledger'
import { exchange, findRate, rateFields } from '../payments/rates'
import { findWallet, needWallet, restOf, sourceFields, targetFields, type Wallet } from '../products/balances'
import { changeProduct } from '../products/productChanges'
import { refuse } from '../refusal'
import type { Routes } from '../subject'
import { accountFee } from './accountTypes'

export const restOptions = ['TOBANK', 'TOPRODUCT'] as const satisfies readonly RestOption[]

const closing = v.object({
  optionOfRest: v.optional(v.picklist(restOptions)),
  toProductId: v.nullish(v.string()),
  commissionProductId: optionalText,
})

const cannotClose = 'Этот счет закрыть нельзя'
const wrongTarget = 'На этот счет или карту остаток зачислить нельзя'
const isEmpty = (account: Wallet) => isZero(restOf(account))

/** Without a target the rest of the money goes to the bank. */
export function restOperation(bank: Bank, account: Wallet, target: Wallet | undefined): NewOperation {
  // An account without a currency code counts as a rouble one.
  const { currencyIsoCode: source = 'RUR' } = account
  const amount = restOf(account)
  const taken = { ...sourceFields(account), amount, description: 'Остаток закрытого счета' }
  if (!target) {
    const toBank = { external: true, payerOrReceiver: 'Тарвикбанк', operationIcon: 'tarvikbank' }
    return { ...taken, ...toBank, type: DocType.external, toCurrencyIsoCode: source }
  }
  const own = { ...taken, ...targetFields(target), type: DocType.account }
  // Within one currency no toSum or rate is set. conversionRows and conversionTerms take a missing
  // toSum as the sign that nothing is converted.
  if (target.currencyIsoCode === source) return own
  // refuse() doesn't return, so a rate is certain on the next line. With dollars to roubles at
  // 92.40, a rest of 1250.40 gives a toSum of 115536.96.
  const rate = findRate(bank.rates, source, target.currencyIsoCode) ?? refuse(wrongTarget)
  return { ...own, toSum: exchange({ amount, currency: source, source }, rate), ...rateFields(source, rate) }
}

/** What the customer gets for a rest in another currency, and at which rate. */
function conversionRows({ amount, toSum, fromRate, toRate, ...operation }: NewOperation): readonly PrintedRow[] {
  const { fromCurrencyIsoCode: source, toCurrencyIsoCode: target } = operation
  return toSum === undefined
    ? []
    : [
        ['Зачислено', printedSum(toSum, target)],
        ['Курс', `${printedSum(fromRate, source)} = ${printedSum(toRate, target)}`],
      ]
}

/** The terms under which a rest is converted: what the customer gets for it. Undefined if it stays in its currency. */
export function conversionTerms(bank: Bank, account: Wallet, target: Wallet | undefined): string | undefined {
  const { currencyIsoCode = 'RUR' } = account
  // The rate is looked up before the operation is built, because restOperation refuses a pair of
  // currencies without one. A preview then simply has no text.
  if (!target || isEmpty(account) || !findRate(bank.rates, currencyIsoCode, target.currencyIsoCode)) return undefined
  const { amount, toSum } = restOperation(bank, account, target)
  if (toSum === undefined) return undefined
  const sums = `${printedSum(amount, currencyIsoCode)} — это ${printedSum(toSum, target.currencyIsoCode)}`
  return `<p>Принимаю пересчет остатка по курсу банка на день закрытия. Сегодня ${sums}</p>`
}

function closeAccount(bank: Bank, customer: Customer, id: string, order: v.InferOutput<typeof closing>): BankRequest {
  const { optionOfRest, toProductId, commissionProductId } = order
  const account = needWallet(bank, customer, id)
  if (account.walletType !== 'account') refuse(cannotClose)
  const { accountType, number, currencyIsoCode } = account
  // Only 'TOPRODUCT' gives a target. With another option a toProductId in the order is ignored,
  // and the rest would go to the bank.
  const target = optionOfRest === 'TOPRODUCT' ? needWallet(bank, customer, toProductId ?? undefined) : undefined
  const terms = conversionTerms(bank, account, target)
  const payer = findWallet(bank, customer, commissionProductId)
  // The account being closed can't pay for its own closing. An order that names no payer passes
  // this line, since a closing may cost nothing, as in roubles.
  if (payer && (payer.id === id || !payer.actions?.canCloseAccountFrom)) refuse('С этого счета комиссию списать нельзя')

  // Money may come or go between the request and its signature.
  const now = () => needWallet(bank, customer, id)
  return {
    model: {
      branchName: 'Отделение «Центральное»',
      accountTypeName: accountType?.fullName,
      accountNumber: number,
      rest: account.rest,
      currencyIsoCode,
      optionOfRest,
      ...(target && { toProductId, toNumber: target.number, toIsoCode: target.currencyIsoCode }),
      ...(terms && { offer: { text: terms, needApprove: true } }),
    },
    target: { targetId: id, targetType: 'account', targetNumber: number },
    rows: [
      ['Остаток', printedSum(account.rest, currencyIsoCode)],
      ['Остаток зачислен', optionOfRest && (target?.number ?? 'отдан банку')],
      ...(terms ? conversionRows(restOperation(bank, account, target)) : []),
    ],
    fee: { amount: accountFee('CLOSING', accountType?.id, currencyIsoCode), payerId: commissionProductId },
    // The checks run from the account to the rest to the target, and the first that fails gives
    // the message. The option for the rest is required only while there is money, but a chosen
    // target is checked even for an empty account.
    refusal() {
      const current = now()
      // canClose is worked out in subject.ts from the state of the account and its cards, so a
      // linked card is named as the cause where there is one.
      if (!('canClose' in current && current.canClose))
        return 'cards' in current && current.cards?.length
          ? 'Этот счет закрыть нельзя: к нему привязана карта'
          : cannotClose
      if (!optionOfRest && !isEmpty(current)) return 'Укажите, куда перечислить остаток'
      // Looks the target up again, so that its present rights count and not those at the time of
      // the request. The account itself is ruled out, or the rest would land where it came from.
      const canReceiveRest = target?.id !== id && findWallet(bank, customer, target?.id)?.actions?.canCloseAccountTo
      return target && !canReceiveRest ? wrongTarget : undefined
    },
    // Takes the rest and the rate as they are when called, so the sum may differ from the printed
    // one. An empty account makes no operation.
    moves: () => (isEmpty(now()) ? [] : [restOperation(bank, now(), target)]),
    execute() {
      // Sets no rest here: emptying the account is the work of the operation from moves().
      changeProduct(bank, customer, 'accounts', id, { status: 'CLOSED', closeDate: bankToday() })
      replaceRepaymentAccount(bank, customer, id)
    },
  }
}

export function closeAccountRoutes(routes: Routes, bank: Bank) {
  routes.post('/v1/accounts/:id/closed/offer', async context => {
    const customer = context.get('customer')
    const { toProductId } = await readBody(context, closing)
    // An order without a target is no error here: the answer then has a result but no text to
    // approve.
    const target = findWallet(bank, customer, toProductId ?? undefined)
    const text = conversionTerms(bank, needWallet(bank, customer, context.req.param('id')), target)
    return context.json({ result: true, ...(text && { text, needApprove: true }) })
  })
  serveRequest(routes, bank, {
    path: '/v1/accounts/:id/closed',
    docType: DocType.accountCloseType,
    title: 'Закрытие счета',
    body: closing,
    request: (body, customer, { id = '' }) => closeAccount(bank, customer, id, body),
  })
}
