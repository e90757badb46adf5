/*
 * Moves money from a customer's product to a card of this bank, found by its number. A client can
 * look up the bank's bins, check a number to see the receiver's short name, and then order the
 * payment with the id from that check. The payment finds the receiver anew by the same function as
 * the check, so it does not depend on the check having been made.
 */
import * as v from 'valibot'
import { multiplyAmount } from '@/core/money'
import { DocType } from '@/documents/documentTypes'
import type { Bank } from '../../bank'
import { optionalText, readBody, sum, sumOrZero } from '../../body'
import { precautionsFor } from '../../confirmation/precautions'
import { shortNameOf } from '../../customer'
import { hidden, hiddenAs, readNumber } from '../../payments/cardNumbers'
import { servePayment } from '../../payments/servePayment'
import { serveNewTemplate } from '../../payments/transferTemplates'
import { needWallet } from '../../products/balances'
import { isUsable } from '../../products/products'
import { refuse } from '../../refusal'
import type { Routes } from '../../subject'
import { credit, findHolder, ownBin } from './knownCards'

const path = '/v1/transfers/foreignCard'

const bins = [{ id: ownBin, cardBank: { name: 'Тарвикбанк' } }]

const transfer = v.object({
  from: v.string(),
  amount: sum,
  toNumber: optionalText,
  toNumberEncrypted: optionalText,
  description: optionalText,
  checkDataId: v.nullish(v.string()),
})

/**
 * Refuses an unknown number and an unusable card with different words. Callers rely on refuse not
 * returning: they use the holder and the card without a further test.
 */
function receiverOf(bank: Bank, number: string) {
  const found = findHolder(bank, number) ?? refuse('Карта с таким номером в Тарвикбанке не найдена')
  return isUsable(found.card) ? found : refuse('На эту карту перевод невозможен')
}

/** Transfers to a card of this bank, which is named by its number. */
export function bankCardRoutes(routes: Routes, bank: Bank) {
  routes.get('/v1/cards/bins', context => context.json({ result: true, list: bins }))
  routes.post('/v1/cards/bins/search', async context => {
    const { predefinedFilters } = await readBody(
      context,
      v.object({ predefinedFilters: v.object({ byValue: v.string() }) }),
    )
    // The typed value must begin with the whole bin, so a value shorter than the bin finds
    // nothing.
    return context.json({ result: true, list: bins.filter(({ id }) => predefinedFilters.byValue.startsWith(id)) })
  })
  routes.post(`${path}/check`, async context => {
    const customer = context.get('customer')
    const asked = await readBody(context, v.object({ number: optionalText, numberEncrypted: optionalText }))
    const number = readNumber(bank, customer, asked.number, asked.numberEncrypted)
    const fio = shortNameOf(receiverOf(bank, number).holder)
    // The check is valid for this number only.
    return context.json({ result: true, fio, checkDataId: hidden(bank, customer, number).numberEncrypted })
  })
  serveNewTemplate(routes, bank, '/v1/templates/transfers/foreignCard', DocType.foreign)
  servePayment(routes, bank, {
    path,
    docType: DocType.foreign,
    body: transfer,
    fee: {
      body: v.object({ from: v.string(), amount: sumOrZero }),
      // Half a percent of the sum, paid by the source: 1000 costs 5, so 1005 leaves the account.
      // The receiver is not asked for, so the fee can be known before a card number is.
      of: ({ from, amount }, customer) => ({
        payer: needWallet(bank, customer, from),
        amount: multiplyAmount(amount, '0.005', 2),
      }),
    },
    payment({ from, amount, toNumber, toNumberEncrypted, description, checkDataId }, customer) {
      const source = needWallet(bank, customer, from)
      const number = readNumber(bank, customer, toNumber, toNumberEncrypted)
      const { holder, card } = receiverOf(bank, number)
      if (!source.actions?.canForeignTransferFrom) refuse('С этого счета перевод на карту невозможен')
      // Compared by id, because the number given may turn out to be that of the very card that
      // pays.
      if (card.id === source.id) refuse('Карта списания должна отличаться от карты получателя')
      // The receiver is credited with the same figure that was ordered, without conversion, so
      // both currencies must be equal.
      if (card.currencyIsoCode !== source.currencyIsoCode) refuse('Карта получателя открыта в другой валюте')
      // The id of a check is the hidden form of its number, so it is made again here for the
      // number being paid and compared. This needs hidden to give the same text for the same
      // customer and number. An absent or empty id skips the comparison.
      if (checkDataId && checkDataId !== hidden(bank, customer, number).numberEncrypted)
        refuse('Проверялась другая карта')
      return {
        source,
        amount,
        details: {
          toType: 'card',
          receiverName: shortNameOf(holder),
          description: description || undefined,
          ...hiddenAs('to', bank, customer, number),
        },
        // Nothing is credited while the payment is being prepared; the credit waits in this
        // function.
        execute: () => credit(bank, holder, card, amount, customer),
        ...precautionsFor(customer, source, amount),
      }
    },
  })
}
