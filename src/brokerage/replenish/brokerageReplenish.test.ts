/*
 * Checks how the replenish payment is filled and when it is refused, with the real store and
 * selectors behind it. Each test signs in at the sandbox, opens the page through startOf and
 * fillPayment as an address would, and then reads the form's values. The expected ids and
 * currencies belong to the sandbox's products, so a change of that data changes the results here.
 */
import { signInAtSandbox } from '@test/signedIn'
import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { apiClient } from '@/core/api/apiClient'
import { getState } from '@/core/store/store'
import { loadAllTexts } from '@/i18n/dictionary'
import { fillPayment, startOf } from '@/payments/page/fillPayment'
import type { PaymentPage } from '@/payments/page/paymentPage'
import { sendPayment } from '@/payments/page/sendPayment'
import { popupService } from '@/platform/dialogs/popupService'
import { brokerageReplenish } from './brokerageReplenish'
import { brokerageReplenishSelectors } from './brokerageReplenishSelectors'
import { brokerageReplenishActions, brokerageReplenishForm as form } from './brokerageReplenishSlice'

const page: PaymentPage = brokerageReplenish

beforeAll(loadAllTexts)
beforeEach(async () => void (await signInAtSandbox()))
afterEach(() => void vi.restoreAllMocks())

/**
 * Gives back the start, because sendPayment needs the same one later.
 */
async function open(search: string) {
  const start = startOf(page, search)
  await fillPayment(page, start, () => true)
  return start
}

// In the second case broker-3155 isn't among the offered targets, so `to` ends up empty, while the
// source stays and gives the amount its currency, RUR. In the first there is no source, hence no
// currency either.
test.each([
  ['?to=broker-3021&amount=150', { from: '', to: 'broker-3021', amount: '150', amountCurrency: '' }],
  ['?from=account-6605&to=broker-3155', { from: 'account-6605', to: '', amountCurrency: 'RUR' }],
  ['?paymentId=930130', { from: '', to: 'broker-3021', amount: '1000.00' }],
])('the address "%s" fills the form', async (search, values) => {
  await open(search)
  expect(form.values()).toMatchObject(values)
})

test('an id in the address leads to no other path of the bank', async () => {
  await expect(open('?paymentId=../accounts')).rejects.toThrow('404')
})

test('a template’s source is cleared if it can no longer pay', async () => {
  // This opening comes before the spy, since afterwards each `get` resolves to the template,
  // whatever it asks for.
  await open('')
  const model = { from: 'account-5034', to: 'broker-3021', amount: 70, currencyIsoCode: 'RUR' }
  vi.spyOn(apiClient, 'get').mockResolvedValue({ name: 'На акции', model })
  await open('?templateId=1')
  // The model's RUR is dropped together with its source: offeredOf gives a currency only when a
  // source is found. The number 70 becomes the text "70".
  expect(form.values()).toEqual({
    templateName: 'На акции',
    from: '',
    to: 'broker-3021',
    amount: '70',
    amountCurrency: '',
  })
})

test('stored products that are no longer offered are cleared when the page opens', async () => {
  // The address brings no amount, so the stored 5 survives while both ids are emptied.
  brokerageReplenishActions.setData({ form: { from: 'account-5034', to: 'broker-3155', amount: '5' } })
  await open('')
  expect(form.values()).toMatchObject({ from: '', to: '', amount: '5' })
})

test('products in two currencies are marked, and nothing is sent between them', async () => {
  const start = await open('?from=account-6605&to=broker-3840&amount=10')
  const valid = brokerageReplenishSelectors.targets(getState()).filter(({ valid }) => valid)
  expect(valid).toMatchObject([{ id: 'broker-3021' }])

  const post = vi.spyOn(apiClient, 'post')
  const alert = vi.spyOn(popupService, 'showAlert').mockResolvedValue(true)
  await sendPayment(page, start, form.values())
  expect(JSON.stringify(alert.mock.calls)).toContain('brokerage/unequalCurrencies')
  // Only the payment's own path is excluded; other posts would not fail the test.
  expect(post).not.toHaveBeenCalledWith(page.path, expect.anything())
})
