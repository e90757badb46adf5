/*
 * Runs rowWords on small hand-made operations and compares the title and the note with whole
 * strings, so the order of its branches is tested along with the texts. The cases share two
 * accounts, a card and one merchant category.
 */
import { beforeAll, expect, test } from 'vitest'
import { entityTypes } from '@/core/data/entityTypes'
import type { OperationDocument } from '@/documents/operationRecords'
import { loadAllTexts } from '@/i18n/dictionary'
import { rowWords } from './rowWords'

beforeAll(loadAllTexts)

const products = {
  a: { entityType: entityTypes.ACCOUNT, id: 'a', name: 'Зарплатный' },
  b: { entityType: entityTypes.ACCOUNT, id: 'b', name: 'Копилка' },
  c: { entityType: entityTypes.CARD, id: 'c', number: '220012******8101', cardType: { paymentSystemTypeName: 'МИР' } },
}
/**
 * The number differs from the one that card c has now. The expected texts end in 4417, not 8101,
 * because the number in the operation wins.
 */
const replaced = { fromId: 'c', fromNumber: '220012******4417' }
const categories = [{ code: '5411', description: 'Супермаркеты' }]
/**
 * The code 5411 finds a category. The case with the code 1 finds none, so its toSum of 5 makes the
 * note a top-up.
 */
const purchase = { type: 'EXTERNAL', external: true, fromId: 'a', mcc: '5411' }

test.each<[Partial<OperationDocument>, title: string, note: string]>([
  [{ ...purchase, merchantName: 'Перекрёсток' }, 'Перекрёсток', 'Супермаркеты · Зарплатный'],
  [{ ...purchase, merchantName: 'Перекрёсток', mcc: '1', toSum: '5' }, 'Перекрёсток', 'Пополнение · Зарплатный'],
  [{ ...purchase, payerOrReceiver: 'Тарвикбанк' }, 'Тарвикбанк', 'Перевод · Зарплатный'],
  [{ ...purchase, ...replaced, merchantName: 'Перекрёсток' }, 'Перекрёсток', 'Супермаркеты · •• 4417'],
  [{ type: 'ACCOUNT', fromId: 'a', toId: 'b' }, 'Между своими счетами', 'Зарплатный → Копилка'],
  [{ type: 'ACCOUNT', ...replaced, toId: 'b' }, 'Между своими счетами', 'МИР •• 4417 → Копилка'],
  [{ type: 'FPS', fromId: 'a', recipientName: 'Мария З.', payerOrReceiver: 'Банк' }, 'Мария З.', 'СБП · Зарплатный'],
  [{ type: 'FPS_INCOMING', toId: 'b', fromName: 'Олег П.', receiverName: 'Анна С.' }, 'Олег П.', 'СБП · Копилка'],
  [
    { type: 'PRIVATE', fromId: 'a', receiverName: 'Кот Матроскин', doPeriodically: true },
    'Кот Матроскин',
    'Регулярный платеж · Зарплатный',
  ],
  [
    { type: 'PRIVATE', fromId: 'a', isPeriodicChange: true },
    'Изменение периодических операций',
    'Перевод физическому лицу · Зарплатный',
  ],
])('%o reads "%s" and "%s"', (operation, title, note) => {
  // The note has a no-break space before its dot, which is replaced so that the expected strings
  // can be written with plain spaces.
  const words = rowWords(operation, { products, categories })
  expect([words.title, words.note.replaceAll('\u00a0', ' ')]).toEqual([title, note])
})
