/*
 * Checks the documents of the Faster Payments System by the text of their rows. Each test starts
 * with a sandbox sign-in and freshly requested configs and bank lists, then textOf gets the
 * provider data for the document's kind and joins the rows into lines of name and value. The first
 * table takes documents from the API, the next two use small handmade ones, and the last test
 * covers provider data that belongs to another kind.
 */
import { shownText } from '@test/shownText'
import { signInAtSandbox } from '@test/signedIn'
import { beforeAll, beforeEach, expect, test } from 'vitest'
import { apiClient } from '@/core/api/apiClient'
import { dataIds } from '@/core/data/dataIds'
import { fetchData } from '@/core/data/fetchData'
import { loadAllTexts } from '@/i18n/dictionary'
import { fetchFpsBanks } from '@/products/banks/fpsBanks'
import { getProviderData } from '../../confirmationItems'
import type { DocumentFields } from '../../documentRecords'
import { getHistoryItems } from '../registry'

/**
 * Loaded before each test so that a bank id can be shown as a name: 100000000102 in the documents
 * below is expected to read "Озёрный банк".
 */
const bankLists = ['all', 'C2CPUSHReceiver', 'ME2MEPULLSender', 'ME2MEPULLReceiver'] as const

// Loading the texts once is enough for the file, and it is needed because the expectations match
// shown words, not dictionary keys.
beforeAll(loadAllTexts)
// The sign-in is awaited before any request starts; the configs and the bank lists are then
// requested in parallel.
beforeEach(async () => {
  await signInAtSandbox()
  await Promise.all([fetchData([dataIds.CONFIGS]), ...bankLists.map(fetchFpsBanks)])
})

/**
 * Each row becomes one line, which matters to the patterns: a dot stays within a row unless the
 * pattern has the s flag, and with that flag the pattern also checks the order of rows.
 */
async function textOf(data: DocumentFields, isConfirm = false): Promise<string> {
  // docType wins when a document has both names of its kind. The provider data must be of the same
  // kind as the document, or building the rows may throw, as the last test shows.
  const provided = await getProviderData({ docType: data.docType ?? data.type })
  return getHistoryItems({ data }, isConfirm, provided)
    .map(({ name, value }) => `${shownText(name)}: ${shownText(value)}`)
    .join('\n')
}

// Each case gives an address, a pattern and further parts of the text. For 230101 the pattern
// requires the %HEADER% row first, then the sum of 700,00 and then the sender's name, which is the
// order in which the request lists them.
test.each([
  ['operations/230001', /получателя: Озёрный банк/, '+7 (900) 555-01-04', '2 300,00'],
  ['operations/230002', /Кинотеатр «Луч»/, 'ООО «Луч»', '1157746555010'],
  ['operations/230003', /отправителя: Озёрный банк/, 'получателя: Тарвикбанк', 'Спасибо за билеты'],
  ['operations/230004', /Аптека № 5/, 'АО «Фармация»', '240,00'],
  ['operations/230005', /Плательщик: Кинотеатр/, 'ООО «Луч»', 'Озёрный банк'],
  ['operations/230006', /Получатель платежа: Мария Львовна/, 'Перевод не мне', 'Озёрный банк'],
  ['operations/230201', /получателя: Озёрный банк/, 'R230201', '5 000,00'],
  ['serviceOperations/230101', /%HEADER%.*700,00.*Мария Львовна/s, 'Перевод не мне', 'Озёрный банк'],
  ['serviceOperations/230102', /Кинотеатр «Луч»/, 'Фильмы на месяц', '500,00'],
  ['serviceOperations/230104', /Кинотеатр «Луч»/, 'Кино', '7704555010'],
  ['serviceOperations/230105', /Смирнова/, '2305', 'Дата операции'],
  ['serviceOperations/230107', /40817.810.0.*6605/, '+7 (900) 555-01-01', 'Смирнова'],
  ['serviceOperations/230108', /: Дано/, '+7 (900) 555-01-01', '6605'],
])('%s tells what it is', async (address, pattern, ...parts) => {
  const text = await textOf(await apiClient.get(`v1/${address}`))
  expect(text).toMatch(pattern)
  // Unlike the pattern, these parts may stand anywhere in the text and in any order.
  for (const part of parts) expect(text).toContain(part)
})

/**
 * Both names are set, so the direction alone decides the result: the name of the sender must
 * appear for an incoming transfer and must not for an outgoing one.
 */
const dispute = { type: 'REIMB', fpsC2CScenario: 'C2CDISPUTE', toName: 'Кому', fromName: 'От кого' }

// The last column tells whether the part must be present, so hidden rows are tested too. The first
// two cases mark a boundary: with 150000 the INN is still hidden, and with 150000.01 it is shown.
test.each([
  [{ type: 'FPS_QR', amount: '150000', inn: '7704' }, '7704', false],
  [{ type: 'FPS_QR', amount: '150000.01', inn: '7704' }, '7704', true],
  [{ type: 'FPS_QR', offer: { text: 'Условия' }, fpsC2BScenario: 'C2BCBRFND' }, 'Условия', false],
  [{ type: 'FPS', fpsAgreement: true, fromNumber: '6605' }, 'зачисления', true],
  [{ type: 'FPS', bankRecipientId: '2', toBranchName: 'Другой' }, 'Другой', false],
  [{ docType: 'FPS', phoneNumber: '375291234567' }, '+375291234567', true],
  [{ ...dispute, direction: 'OUTGOING_TRANSFER' }, 'От кого', false],
  [{ ...dispute, direction: 'INCOMING_TRANSFER' }, 'От кого', true],
  [{ docType: 'fpsServiceApplication' }, 'Не дано', true],
])('%j shows "%s": %s', async (document, part, isShown) => {
  expect((await textOf(document)).includes(part)).toBe(isShown)
})

/**
 * The card for automatic acceptance is already set here, but its row must stay hidden until
 * autoAcceptance is true, as the first two cases check.
 */
const debit = { type: 'FPS_ME2MEPULL_DEBIT', from: 'account-6605', autoAcceptanceFrom: 'card-4417' }
/**
 * awId must be shown once the status is "processed", and must not while it is "inprogress".
 */
const credit = { type: 'FPS_ME2MEPULL_CREDIT', to: 'account-6605', bankSenderId: '100000000102', awId: 'A77' }
/**
 * With canShowAccount false the linked card 4417 is shown in place of the account; when a case
 * turns it to true, the account is shown and the card is not.
 */
const linked = { canShowAccount: false, linkedFpsAccount: { id: 'card-4417' } }
const consent = { docType: 'fpsMe2MePullApplication', fromId: 'account-6605', bankIds: ['100000000102'] }

// The columns are the document, whether it is being confirmed, a pattern that must match and one
// that must not. In the case with two dates, valueDate must win: 05.03.2026 is shown and 01.03 is
// not.
test.each([
  [debit, false, /Текущий/, /МИР|без подтверждения/],
  [{ ...debit, autoAcceptance: true }, true, /Текущий.*без подтверждения.*будущих переводов.*МИР/s, /СБП/],
  [{ ...credit, status: 'inprogress' }, false, /Текущий.*Озёрный банк/s, /A77/],
  [{ ...credit, status: 'processed' }, false, /Текущий.*A77/s, /4417/],
  [{ ...credit, additionalReqs: linked }, true, /4417/, /Текущий/],
  [{ ...credit, additionalReqs: { ...linked, canShowAccount: true } }, true, /Текущий/, /4417/],
  [{ ...credit, valueDate: '2026-03-05', docDate: '2026-03-01' as const }, true, /05\.03\.2026/, /01\.03/],
  [{ ...consent, agreed: true }, true, /Разрешить.*Текущий.*Озёрный банк/s, /Отказываюсь|Невский|Комиссия/],
  [{ ...consent, agreed: false }, false, /Отказываюсь/, /Текущий/],
  [{ docType: 'fpsUnlinkSBPay', accountNumber: '40817', comment: 'Не нужен' }, false, /40817.*Не нужен/s, /Текущий/],
  [{ docType: 'fpsAccountApiE', productId: 'card-4417' }, false, /услугу к: .*4417\n.*услугу к: 40817/, /Счет карты/],
])('%j, while it is signed (%s), reads %s and not %s', async (document, isConfirm, shown, absent) => {
  const text = await textOf(document, isConfirm)
  expect(text).toMatch(shown)
  expect(text).not.toMatch(absent)
})

test('rows are refused with the data of another kind of documents', async () => {
  const ofLink = await getProviderData({ docType: 'fpsLinkService' })
  for (const docType of ['FPS', 'FPS_QR', 'fpsServiceApplication'])
    expect(() => getHistoryItems({ data: { docType } }, false, ofLink)).toThrow('please use HistoryItemsProvider')
  // The same kind of document passes when no provider data is given at all, so the error concerns
  // data of the wrong kind, not absent data.
  expect(() => getHistoryItems({ data: { docType: 'FPS' } })).not.toThrow()
})
