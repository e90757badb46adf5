/*
 * Runs the foreign card page against a sandbox bank and checks which number, check id and holder's
 * name the page would send. Each test opens the page through openPayment, then types a number or
 * lets the page fill it in, and reads the resulting document, form values or popup. Every test
 * signs in anew, so the faults one test adds go to its own sandbox.
 */
import { openPayment } from '@test/openPayment'
import { signInAtSandbox } from '@test/signedIn'
import { beforeAll, beforeEach, expect, test } from 'vitest'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { getState } from '@/core/store/store'
import { loadAllTexts } from '@/i18n/dictionary'
import { transferCommonActions } from '@/payments/transferCommonActions'
import { paymentP2PActions, paymentP2PForm } from '../cardToCard/paymentP2PSlice'
import { lookUpCard } from './cardCheck'
import { paymentForeign as page } from './paymentForeign'

beforeAll(loadAllTexts)
let sandbox: Awaited<ReturnType<typeof signInAtSandbox>>
beforeEach(async () => {
  sandbox = await signInAtSandbox()
})

const olga = '2200 1200 0000 9001'
const checked = { fio: 'Ольга Петровна В.', checkDataId: expect.any(String) }
/**
 * Changes the field, then starts the lookup and returns its promise. A caller may await it or
 * leave it pending, which is how two lookups are made to overlap.
 */
function type(number: string) {
  page.form.change('toNumber', number)
  return lookUpCard()
}

test('the check of one card is never sent with another number, however that was entered', async () => {
  const { document } = await openPayment(page)
  await type(olga)
  expect(document()).toMatchObject({ toNumber: '2200120000009001', ...checked })
  await type(`${olga}000`)
  expect([document().checkDataId, page.form.values().fio]).toEqual([null, ''])

  // Not awaited on purpose: the 15-digit number is typed while the first lookup is still pending.
  // When the first answer comes in, it must bring back neither the check id nor the name nor the
  // card's bank record.
  const late = type(olga)
  await type('4111 1111 1111 111')
  await late
  expect(document()).toMatchObject({ checkDataId: null, fio: '' })
  expect(getState().payments.paymentForeign.binRecord).toBeNull()

  await type(olga)
  const [, other] = selectData(dataIds.TRUSTED_RECIPIENTS)(getState()).filter(one => one.numberEncrypted)
  if (other) transferCommonActions.setTrustedRecipient(page.id, other)
  expect(document()).toMatchObject({ toNumberEncrypted: other?.numberEncrypted, checkDataId: null })
  expect(page.form.values().fio).toBe('')
})

test('a repeated number is sent encrypted until one of its digits changes', async () => {
  const { document, errors } = await openPayment(page, '?paymentId=824001')
  await lookUpCard()
  expect(document()).toMatchObject({ toNumberEncrypted: expect.any(String), ...checked })
  expect([document().toNumber, errors()]).toEqual([undefined, {}])
  // Only the last digit differs from the repeated number, 9001 to 9002. The stored encrypted
  // number no longer fits, and the text still has stars in it, so nothing valid is left to send.
  await type('2200 12** **** 9002')
  expect([document().toNumberEncrypted, errors().toNumber]).toEqual([undefined, 'payments/foreign/receiverCardInvalid'])
})

test('only a whole number is checked, and a refusal is told', async () => {
  await openPayment(page)
  // The refusal comes with status 200, so it has to be read from the body. It is set up before the
  // short numbers are typed: a popup after those would show that the bank had been asked too
  // early.
  sandbox.faults.add({ path: `${page.path}/check`, status: 200, body: '{"result":false,"messages":["Отказ"]}' })
  await type('')
  await type('2200 1200')
  expect(getState().popup.text).toBeFalsy()
  await type(olga)
  expect(getState().popup.text).toEqual(['Отказ'])
})

test('a number that isn’t encrypted is kept in its secret field only', async () => {
  await openPayment(page, '', { sourceId: 'card-4417', toNumber: '2200120000009001' })
  const { toNumber, ...others } = page.form.values()
  expect([toNumber, JSON.stringify(others)]).toEqual([olga, expect.not.stringContaining('9001')])
})

test('the number of the card-to-card page is taken over once', async () => {
  // Set before the page opens, because the page takes the number over while it is being filled.
  paymentP2PActions.setReceiver('2200120000009001')
  await openPayment(page, '?from=card-4417&amount=100')
  expect(page.form.values()).toMatchObject({ from: 'card-4417', amount: '100', toNumber: olga })
  expect(paymentP2PForm.values().receiver).toBe('')
})
