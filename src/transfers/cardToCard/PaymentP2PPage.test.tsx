/*
 * Renders the whole card-to-card page on sandbox data and checks what only shows with mounted
 * components: the effects that close the terms, and the trust button that depends on typed digits.
 */
import { renderPage } from '@test/renderPage'
import { signInAtSandbox } from '@test/signedIn'
import { act, fireEvent, screen, waitFor } from '@testing-library/react'
import { beforeAll, expect, test } from 'vitest'
import { getState } from '@/core/store/store'
import { loadAllTexts } from '@/i18n/dictionary'
import { startOf } from '@/payments/page/fillPayment'
import { sendPayment } from '@/payments/page/sendPayment'
import { routerHistory } from '@/platform/routerHistory'
import { PaymentP2PPage } from './PaymentP2PPage'
import { paymentP2P as page } from './paymentP2P'
import { pickTarget } from './pickCard'

beforeAll(loadAllTexts)

test('open terms close when the page is filled again, and block no other payment', async () => {
  await signInAtSandbox()
  renderPage(<PaymentP2PPage />)
  // The field for the code shows that the form is drawn. Values sent before that could be
  // overwritten by the filling of the page.
  await screen.findByLabelText(/CVV/, undefined, { timeout: 5000 })
  const source = { cardSwitcherFrom: true, fromNumber: '5555 5555 5555 4444', expiry: '12/39', csc: '123' }
  const values = { ...source, cardSwitcher: true, toNumber: '4111 1111 1111 1111', amount: '100' }
  // The promise is dropped with void, as sending stays pending until the terms are answered, and
  // waiting for it here would block the test.
  act(() => void sendPayment(page, startOf(page, ''), values))
  await screen.findByText('Получены условия перевода', undefined, { timeout: 5000 })
  // A new address fills the page again, so Fields is unmounted and its cleanup settles the open
  // terms. The sending that was waiting can then end.
  act(() => routerHistory.push('/?paymentId=824002'))
  await waitFor(() => expect(getState().confirmation.operationInProgress).toBe(false))
})

test('a picked card of another bank can be trusted once its hidden digits are typed', async () => {
  await signInAtSandbox()
  renderPage(<PaymentP2PPage />)
  await screen.findByLabelText(/CVV/, undefined, { timeout: 5000 })
  act(() => pickTarget('card-2208'))
  // These six digits take the place of the stars in 553691******2208, which gives the number
  // expected below.
  act(() => page.form.change('toNumber', '123450'))
  fireEvent.click(await screen.findByText('Добавить в список доверенных', undefined, { timeout: 5000 }))
  expect(getState().modal.data?.trustedAddition).toMatchObject({
    requestData: { number: '5536911234502208', productId: 'card-2208' },
    fieldsInfo: expect.arrayContaining([expect.objectContaining({ value: 'Карта клиента: 553691******2208' })]),
  })
  // The customer sees the card by its masked text, so the full number must not have a row of its
  // own.
  expect(getState().modal.data?.trustedAddition?.fieldsInfo.map(({ id }) => id)).not.toContain('number')
})
