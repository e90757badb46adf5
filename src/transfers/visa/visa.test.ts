/*
 * Opens the transfer page against a signed-in sandbox bank and checks form values, the outgoing
 * document and shared store state. The texts load once, while the sandbox is set up again before
 * each test.
 */
import { openPayment } from '@test/openPayment'
import { shownText } from '@test/shownText'
import { signInAtSandbox } from '@test/signedIn'
import { beforeAll, beforeEach, expect, test } from 'vitest'
import { getState } from '@/core/store/store'
import { loadAllTexts } from '@/i18n/dictionary'
import { inCurrencies, selectAliasTypes } from './aliasTypes'
import { paymentVisa as page } from './paymentVisa'

beforeAll(loadAllTexts)
let sandbox: Awaited<ReturnType<typeof signInAtSandbox>>
beforeEach(async () => {
  sandbox = await signInAtSandbox()
})

test('a repeated phone alias is shown as a phone and sent as digits; a new transfer starts empty', async () => {
  const { document } = await openPayment(page, '?paymentId=824003')
  expect([page.form.values().alias, document().alias]).toEqual(['+7 (916) 123-45-67', '79161234567'])
  await openPayment(page)
  // Opening without `paymentId` must clear what the repeated payment filled in above.
  expect(page.form.values()).toMatchObject({ aliasTypeId: '1', alias: '', amountFrom: '', from: '' })
  expect(selectAliasTypes(getState()).map(({ id }) => id)).toEqual(['1', '2', '3'])
})

// The rows hold functions because this table is built before `beforeEach` assigns `sandbox`.
test.each([
  ['is unknown', () => page.form.change('alias', '+7 (916) 000-00-00'), 'не найден'],
  ['gets no answer', () => sandbox.faults.add({ path: 'v1/visa/alias/resolve', status: 500 }), 'операции невозможно'],
])('an alias that %s is told, and Next works again', async (_, arrange, words) => {
  const { send } = await openPayment(page, '?paymentId=824003')
  arrange()
  await send()
  expect(shownText(getState().popup.text)).toContain(words)
  // A failed send must release the progress flag, or Next would stay blocked, and leave no
  // confirmation at the bank.
  expect([getState().confirmation.operationInProgress, sandbox.bank.confirmations.size]).toEqual([false, 0])
})

// Undefined or empty codes don't restrict the cards. With 840 and '999', the number 840 matches
// numCode '840', so only the USD card stays.
test.each([
  [undefined, 2],
  [[], 2],
  [[840, '999'], 1],
])('the currencies %j leave %i of two cards', (codes, count) => {
  const currencies = [{ isoCode: 'USD', numCode: '840', name: '' }]
  expect(inCurrencies([{ currencyIsoCode: 'RUR' }, { currencyIsoCode: 'USD' }], codes, currencies)).toHaveLength(count)
})
