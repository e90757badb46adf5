/*
 * Checks the transfers between a customer's own accounts in different banks: the credit page, the
 * page that answers a debit request, and the consent to such requests. The tests work on the real
 * store and a sandbox that plays the server, signed in anew before each test. Several start a
 * sending without awaiting it, wait until the confirmation is visible and then cancel or confirm
 * it, because the state in between is what they examine.
 */
import { openPayment } from '@test/openPayment'
import { renderPage } from '@test/renderPage'
import { signInAtSandbox } from '@test/signedIn'
import { act, cleanup, fireEvent, screen } from '@testing-library/react'
import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { confirmSteps } from '@/confirmation/flow/confirmSteps'
import { apiClient } from '@/core/api/apiClient'
import { dataIds } from '@/core/data/dataIds'
import { fetchData, updateData } from '@/core/data/fetchData'
import { omniChannel } from '@/core/omni/omniChannel'
import { getState } from '@/core/store/store'
import { OperationResultPage } from '@/history/result/OperationResultPage'
import { loadAllTexts } from '@/i18n/dictionary'
import { fetchFpsBanks } from '@/products/banks/fpsBanks'
import { Me2MePullRequestForm } from './Me2MePullRequestForm'
import { PaymentMe2MePullDebitPage } from './PaymentMe2MePullDebitPage'
import { askingBanks, consentForm, sendPullConsent } from './pullConsent'
import { pullCredit } from './pullCredit'
import { remainingConfirmationTime } from './pullDebit'

beforeAll(loadAllTexts)

let sandbox: Awaited<ReturnType<typeof signInAtSandbox>>
beforeEach(async () => {
  sandbox = await signInAtSandbox()
  await fetchData([dataIds.CONFIGS, dataIds.USER_SERVICES])
})
// Unmounting the page also clears the expiry timer of the debit page, so it cannot fire during the
// next test. Restoring the mocks gives Date.now its real clock back.
afterEach(() => {
  cleanup()
  omniChannel.stopListening()
  vi.restoreAllMocks()
})

const lakeBank = '100000000102'
const consent = { agreed: true, source: 'account-6605', banks: [lakeBank] }

// The first row keeps product and bank. In the second the product may not be chosen, so the
// template's product is dropped from the document. In the third the bank is not among the senders,
// and onFilled empties the field.
test.each([
  [true, lakeBank, { to: 'account-6605', bankSenderId: lakeBank }],
  [false, lakeBank, { to: undefined, bankSenderId: lakeBank }],
  [true, '100000000103', { bankSenderId: '' }],
])('a template, where the product may be chosen (%s), of bank %s sends %j', async (canShowAccount, bank, sent) => {
  const data = { name: 'Себе', model: { amount: '10', to: 'account-6605', bankSenderId: bank } }
  const { templateId } = await apiClient.post<{ templateId: string }>('v1/templates/transfers/fpsMe2me', { data })
  // Must come before the page is opened, since both the filling of the form and the document
  // depend on this setting.
  updateData(dataIds.CONFIGS, { fpsMe2MePullCredit: { canShowAccount } })
  expect((await openPayment(pullCredit, `?templateId=${templateId}`)).document()).toMatchObject(sent)
})

test('bank and sum stay when the code is cancelled', async () => {
  const { send } = await openPayment(pullCredit)
  pullCredit.form.change('toNumber', 'account-6605')
  pullCredit.form.change('bankSenderId', lakeBank)
  pullCredit.form.change('amount', '10')
  pullCredit.form.change('fpsAgreement', true)
  // Not awaited: the confirmation has to be cancelled while the sending is still under way.
  void send()
  await vi.waitUntil(() => getState().confirmation.visible, 5000)
  confirmSteps.giveUp(getState().confirmation.params)
  expect(pullCredit.form.values()).toMatchObject({ bankSenderId: lakeBank, amount: '10' })
})

// A request of 11:56:40 that lasts 300 s ends at 12:01:40, so 100 s are left at noon; the second
// row is the same instant with an offset. A bare date counts from midnight: 43,260 s is 12 h 1
// min, which leaves 60 s. A request past its end, a missing lifetime and an unreadable date all
// give 0, never a negative time.
test.each([
  ['2026-03-05T11:56:40', 300, 100_000],
  ['2026-03-05T14:56:40+03:00', 300, 100_000],
  ['05.03.2026', 43_260, 60_000],
  ['05-03-2026', 43_260, 60_000],
  ['2026.03.05', 43_260, 60_000],
  ['2026-03-05T11:53:20', 300, 0],
  ['2026-03-05T11:56:40', undefined, 0],
  ['вчера', 300, 0],
])('at noon a request of %s that lasts %s s has %i ms', (date, lifetime, left) => {
  vi.spyOn(Date, 'now').mockReturnValue(Date.parse('2026-03-05T12:00:00Z'))
  expect(remainingConfirmationTime(date, lifetime)).toBe(left)
})

test('a request that could not be read has not expired, and is read again', async () => {
  // The fault strikes once, so the first reading fails and the one after the click succeeds.
  sandbox.faults.add({ path: 'v1/operations/230203', status: 500, times: 1 })
  renderPage(<PaymentMe2MePullDebitPage />, '/?paymentId=230203')
  const again = await screen.findByRole('button', {}, { timeout: 5000 })
  // While the request is unread no AnswerForm exists, so no timer may have announced an expiry.
  // After the second reading the timer does start, and the request turns out to have expired.
  expect(getState().popup.isVisible).toBe(false)
  fireEvent.click(again)
  await vi.waitFor(() => expect(getState().popup.text).toMatch(/истекло/), 5000)
})

test('a request that was answered can’t be answered again', async () => {
  // The rejection goes straight to the server, so the page meets a request that was closed
  // elsewhere.
  await apiClient.post('v1/transfers/fpsme2mepull/reject', { data: { docId: '230201' } })
  renderPage(<PaymentMe2MePullDebitPage />, '/?paymentId=230201')
  await screen.findByText(/уже закрыт/, {}, { timeout: 5000 })
  expect(screen.queryByRole('button')).toBeNull()
})

test('changes of the consent are kept when the code is cancelled', async () => {
  renderPage(<Me2MePullRequestForm query={new URLSearchParams()} />)
  const toggle = await screen.findByRole('switch')
  // Nothing differs from the loaded consent yet, so there is nothing to send.
  expect(screen.getByRole('button', { name: 'Отправить' })).toHaveProperty('disabled', true)
  fireEvent.click(toggle)
  act(() => consentForm.change('banks', [lakeBank]))
  void sendPullConsent(consent)
  await vi.waitUntil(() => getState().confirmation.visible, 5000)
  confirmSteps.giveUp(getState().confirmation.params)
  // prepareData depends on this list of banks, so its reload is a moment at which the customer's
  // changes could be overwritten.
  await act(() => fetchFpsBanks(askingBanks))
  expect(consentForm.values()).toMatchObject({ agreed: true, banks: [lakeBank] })
})

test('a declined consent is not said to be carried out', async () => {
  omniChannel.startListening()
  sandbox.bank.documents.handling.outcome = 'declined'
  await fetchFpsBanks(askingBanks)
  void sendPullConsent(consent)
  await vi.waitUntil(() => getState().confirmation.visible, 5000)
  const { params, response } = getState().confirmation
  confirmSteps.confirmSms({ confirmToken: response?.confirm?.confirmToken, value: '1234' }, params)
  // The first response is not the outcome; the test waits until the status has become final.
  await vi.waitUntil(() => getState().confirmation.params?.status === 'declined', 5000)
  const { container } = renderPage(<OperationResultPage confirmation={getState().confirmation} onClose={() => {}} />)
  expect(container.textContent).toMatch(/Операция неуспешна.*отклонен.*Озёрный банк/)
  expect(container.textContent).not.toMatch(/исполнен|Успешно/i)
})
