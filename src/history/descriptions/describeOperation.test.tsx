/*
 * Checks the wording of operations against a small set of the customer's products. Each row of the
 * table goes through both the plain text and the rendered description, which have to give the same
 * words. The dictionary is loaded first, because the expected words are its real phrases. A second
 * test covers a credit and the text that is written for searches.
 */
import { shownText } from '@test/shownText'
import { beforeAll, expect, test } from 'vitest'
import { entityTypes } from '@/core/data/entityTypes'
import type { OperationDocument } from '@/documents/operationRecords'
import { loadAllTexts } from '@/i18n/dictionary'
import { describeOperation, operationText } from './describeOperation'

beforeAll(loadAllTexts)

const mir = { cardTypeName: 'МИР', paymentSystemTypeName: 'МИР' }
/**
 * Keyed by id, as the descriptions look products up. An operation whose id is not here, such as
 * 'x' below, has its number shown as that of somebody else's product.
 */
const productList = {
  c: { entityType: entityTypes.CARD, id: 'c', number: '220012******4417', cardType: mir },
  d: { entityType: entityTypes.DEPOSIT, id: 'd', number: '42306810000000001520', name: 'Вклад «Копилка»' },
  l: { entityType: entityTypes.CREDIT, id: 'l', name: 'Ремонт', contractNumber: 'КП-1' },
}
/**
 * These fragments are spread into the rows. Each carries the id, kind and number of one side,
 * since the id finds the product and the kind picks the phrase before it.
 */
const fromCard = { fromId: 'c', fromType: 'card', fromNumber: '220012******4417' }
const toCard = { toId: 'c', toType: 'card', toNumber: '220012******4417' }
const toDeposit = { toId: 'd', toType: 'deposit', toNumber: '42306810000000001520' }
/**
 * Written without a mask on purpose: the rows expect 4276 00** **** 1234, so they fail if the
 * middle digits ever show.
 */
const foreignCard = '4276000000001234'

// The rows also cover the fallbacks. WU has no entry in the table of descriptions and gets the
// general wording, while EXTERNAL has a default text only, so its periodic variant has no words.
test.each<[string, Partial<OperationDocument>]>([
  [
    'Перевод с карты МИР •• 4417 на вклад «Копилка» •• 1520 с конверсией',
    { type: 'ACCOUNT', ...fromCard, ...toDeposit, toCurrencyIsoCode: 'USD' },
  ],
  [
    'Периодический перевод «На отпуск» с карты МИР •• 4417 на вклад «Копилка» •• 1520',
    { type: 'ACCOUNT', doPeriodically: true, paymentName: 'На отпуск', ...fromCard, ...toDeposit },
  ],
  // The bank may send a full card number, which must not be shown.
  [
    'Перевод с карты МИР •• 4417 на карту 4276 00** **** 1234',
    { type: 'FRIEND', ...fromCard, toType: 'card', toNumber: foreignCard },
  ],
  [
    'Перевод с карты 4276 00** **** 1234 физическому лицу: Орлова В. П.',
    { type: 'PRIVATE', fromId: 'x', fromType: 'card', fromNumber: foreignCard, receiverName: 'Орлова В. П.' },
  ],
  ['Перевод с карты МИР •• 4417 на алиас  +7 (900) 123-42-17', { type: 'VISA', ...fromCard, alias: '79001234217' }],
  ['Перевод по номеру телефона (СБП) от: Пётр О.', { type: 'FPS_INCOMING', fromName: 'Пётр О.' }],
  ['Кофейня', { type: 'EXTERNAL', payerOrReceiver: 'Кофейня' }],
  ['', { type: 'EXTERNAL', payerOrReceiver: 'Кофейня', doPeriodically: true }],
  ['', { type: 'CARD2ACCOUNT', isPeriodicChange: true }],
  ['Платёжная операция с карты МИР •• 4417, получатель: Вектор', { type: 'WU', ...fromCard, receiverName: 'Вектор' }],
  [
    'Платёжная операция с карты МИР •• 4417, получатель: Кофейня',
    { type: 'FPS_QR', ...fromCard, recipientName: 'Кофейня' },
  ],
  // Money that goes back names the other side, too.
  ['Перевод на МИР •• 4417, отправитель: Кофейня', { type: 'REIMB', ...toCard, fromName: 'Кофейня' }],
  ['Перевод по номеру телефона (СБП) от: Пётр О.', { type: 'FPS_INCOMING', fromName: 'Пётр О.', linkedDocId: '1' }],
  [
    'Перевод с карты МИР •• 4417 по номеру телефона (СБП) клиенту: Пётр О.',
    { type: 'FPS_WITHDRAW', ...fromCard, fromName: 'Пётр О.' },
  ],
])('"%s"', (words, operation) => {
  // The text contains no-break spaces, which would not equal the ordinary blanks of the expected
  // words.
  expect(operationText(operation, { productList }).replaceAll('\u00a0', ' ')).toBe(words)
  expect(shownText(describeOperation(operation, { productList }))).toBe(words)
})

test('a credit is named with its contract, and a search finds a card number without its blanks', () => {
  // The contract number is expected twice: once after the name of the credit, taken from the
  // product, and once after №, taken from the operation.
  const repayment = { type: 'CREDITPAYMENT', creditId: 'l', contractNumber: 'КП-1', ...fromCard }
  expect(shownText(describeOperation(repayment, { productList }))).toBe(
    'Погашение кредита Ремонт КП-1 по договору № КП-1 с карты МИР •• 4417',
  )
  // With the blanks removed, 4276 00** **** 1234 becomes one run of characters that a search can
  // match.
  const transfer = { type: 'FOREIGN', ...fromCard, toNumber: foreignCard }
  expect(operationText(transfer, { productList, ignoreSpaces: true })).toContain('427600******1234')
})
