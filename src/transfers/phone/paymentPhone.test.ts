/*
 * Tests the document of the phone transfer against the sandbox: a card check must not outlive its
 * number, and a handed-over number is used once.
 */
import { openPayment } from '@test/openPayment'
import { signInAtSandbox } from '@test/signedIn'
import { beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { getState } from '@/core/store/store'
import { loadAllTexts } from '@/i18n/dictionary'
import { setPredefinedFormValues } from '@/payments/phone/handOver'
import { transferCommonActions } from '@/payments/transferCommonActions'
import { customerAsker } from './customerLookup'
import { paymentPhone as page } from './paymentPhone'
import { phoneForm } from './paymentPhoneSlice'

beforeAll(loadAllTexts)
// Vitest would treat a returned function as a cleanup, so the result is discarded.
beforeEach(async () => void (await signInAtSandbox()))

const open = () => openPayment(page)
const document = () => page.getPaymentData(phoneForm.values(), getState())
const olga = '+7 (900) 555-01-02'

// Each row names a way in which the number changes and performs it after a check has succeeded.
test.each([
  ['typed', () => phoneForm.change('phoneNumber', '+7 (900) 555-01-03')],
  [
    'of a trusted recipient',
    () => transferCommonActions.setTrustedRecipient(page.id, { id: '1', number: '79005550103' }),
  ],
  ['left from the last visit', open],
])('the check of a card does not go out with a number that is %s', async (_, goOn) => {
  await open()
  phoneForm.change('phoneNumber', olga)
  customerAsker.ask('9005550102')
  // The check starts only after the lookup and nobody awaits it, hence the polling.
  await vi.waitFor(() => expect(document()).toMatchObject({ checkDataId: expect.any(String) }), 5000)
  await goOn()
  expect(document()).toMatchObject({ checkDataId: null })
})

// The second column is the expected source: one that is missing or may not pay gives way to the
// default card.
test.each([
  ['account-6605', 'account-6605'],
  [undefined, 'card-4417'],
  ['account-8402', 'card-4417'],
])(
  'takes a handed-over number once, with the source %s where that may pay, else with the default card',
  async (source, from) => {
    setPredefinedFormValues({ phoneNumber: olga, source })
    await open()
    expect(document()).toMatchObject({ phoneNumber: '9005550102', from })
    // Emptied on opening, so the next visit doesn't receive the number again.
    expect(getState().payments.paymentPhone.predefinedValues).toBeUndefined()
  },
)
