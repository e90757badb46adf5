/*
 * Registers the payment that moves money to a brokerage account, with the path, document type and
 * body handed to servePayment. Its payment callback finds both wallets of the customer, refuses
 * what the rules forbid, and returns the source, target and amount.
 */
import * as v from 'valibot'
import { compareAmounts, roundAmount } from '@/core/money'
import { DocType } from '@/documents/documentTypes'
import type { Bank } from '../bank'
import { sum } from '../body'
import { servePayment } from '../payments/servePayment'
import { needWallet } from '../products/balances'
import { refuse } from '../refusal'
import type { Routes } from '../subject'

export function replenishRoutes(routes: Routes, bank: Bank) {
  servePayment(routes, bank, {
    path: '/v1/transfers/brokerageAccount',
    docType: DocType.transferBrokerageReplenish,
    body: v.object({
      from: v.string(),
      to: v.string(),
      amountFrom: sum,
      amountTo: sum,
      currencyIsoCode: v.string(),
    }),
    payment({ from, to, amountFrom, amountTo, currencyIsoCode }, customer) {
      const source = needWallet(bank, customer, from)
      const target = needWallet(bank, customer, to)
      // A wallet without actions is refused too, since a missing flag counts as a no.
      if (!target.actions?.canBrokerageAccountTransferTo) refuse('Этот брокерский счет пополнить нельзя')
      if (!source.actions?.canAccountTransferFrom) refuse('С этого счета перевод невозможен')
      if ([source, target].some(wallet => wallet.currencyIsoCode !== currencyIsoCode)) {
        refuse('Брокерский счет пополняется только в его валюте')
      }
      if (compareAmounts(amountFrom, amountTo) !== 0) refuse('Сумма списания не равна сумме зачисления')
      // Both sums are equal by now, so amountFrom stands for either, and toSum repeats it rounded
      // to two decimals.
      return { source, target, amount: amountFrom, details: { toSum: roundAmount(amountTo, 2) } }
    },
  })
}
