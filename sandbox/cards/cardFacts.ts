/*
 * Serves facts about a card: the list of reasons, the full number, the CVV2 code and a printable
 * sheet. Each card is looked up among those of the customer in the request. Asking for the code
 * also changes the card, because it uses up one of a limited number of attempts, while the other
 * routes just read.
 */
import type { Bank } from '../bank'
import { print, printedSum } from '../documents/pdf'
import { changeProduct } from '../products/productChanges'
import { refuse } from '../refusal'
import type { Routes } from '../subject'
import { hasRightCheckDigit } from './checkDigit'
import { cvv2Requests } from './demoCards'
import { reasons } from './reasons'
import { findCard, needCard } from './serveCardRequest'

/** Replaces the hidden digits by zeros, and one of them by the digit that makes the number valid. */
const fullNumberOf = (masked = '') =>
  Array.from('0123456789', digit => masked.replace('*', digit).replaceAll('*', '0')).find(hasRightCheckDigit)

export function cardFactRoutes(routes: Routes, bank: Bank) {
  routes.get('/v1/cards/servicingTypes', context => context.json({ result: true, list: reasons }))

  routes.get('/v1/cards/:id/fullNumber', context => {
    const { isVirtual, number } = needCard(bank, context.get('customer'), context.req.param('id'))
    if (!isVirtual) refuse('Полный номер указан на самой карте')
    context.header('Cache-Control', 'no-store')
    // Exactly one digit in the first hidden place makes the check sum right, so a masked number
    // gets a full one. For 220012******7001 the digit is 2, which gives 2200122000007001.
    return context.json({ result: true, cardNumber: fullNumberOf(number) })
  })

  routes.get('/v1/cards/:id/cvv2', context => {
    const customer = context.get('customer')
    const {
      id,
      actions,
      number = '',
      cvv2ReceiveAttemptsRemaining: left = cvv2Requests,
    } = needCard(bank, customer, context.req.param('id'))
    if (!actions?.canCheckCVV2) refuse('Для этой карты код не выдается')
    if (left === 0) refuse('Лимит на запрос CVV2-кода исчерпан')
    // The attempt is counted before the code is returned. A card without a counter starts from
    // cvv2Requests, so its first request leaves 2 of 3.
    changeProduct(bank, customer, 'cards', id, { cvv2ReceiveAttemptsRemaining: left - 1 })
    context.header('Cache-Control', 'no-store')
    // The code depends on the last four digits alone, so repeated requests agree, and it has three
    // digits, from 100 to 999. For 7001, 259037 % 900 is 737, and the code is 837.
    const cvv2Code = String(100 + ((Number(number.slice(-4)) * 37) % 900))
    return context.json({ result: true, cvv2Code, attemptsRemaining: left - 1 })
  })
}

export function printedCards(files: Routes, bank: Bank) {
  files.get('/v1/cards/:id', (context, next) => {
    const card = findCard(bank, context.get('customer'), context.req.param('id'))
    // An id that is not among the customer's cards is passed on to the next handler instead of
    // being refused here.
    if (!card) return next()
    const rows = [
      ['Номер карты', card.number],
      ['Тип карты', card.cardType?.cardTypeName],
      ['Держатель', card.cardHolderName ?? card.embossedName],
      ['Действует до', card.expirationDate?.slice(0, 10)],
      ['Счет карты', card.paymentRequisites?.account],
      ['Доступно', printedSum(card.balance, card.currencyIsoCode)],
    ] as const
    return print(context, { title: 'Информация о карте', blocks: [{ rows }] })
  })
}
