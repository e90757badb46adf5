/*
 * Runs recalls against a sandbox bank, from signing to the resulting statement, and checks what
 * the pages show when several operations are read at once. Tests change the sandbox through delays
 * and its stored operations, then look at the screen or the store. The overlapping reads matter
 * because the store has one oneOperation slot, which a window can fill with a different operation
 * than the page needs. The last cases check where the customer is taken after a recall.
 */
import type { Sandbox } from '@sandbox/createSandbox'
import { renderPage } from '@test/renderPage'
import { signInAtSandbox } from '@test/signedIn'
import { act, fireEvent, screen } from '@testing-library/react'
import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { confirmSteps } from '@/confirmation/flow/confirmSteps'
import { omniChannel } from '@/core/omni/omniChannel'
import { getState } from '@/core/store/store'
import { loadAllTexts } from '@/i18n/dictionary'
import { setRoutes } from '@/navigation/menuSlice'
import { RoutedPage } from '@/navigation/RoutedPage'
import { modalActions } from '@/platform/modal/modalSlice'
import { navigation } from '@/platform/navigation'
import { historyActions } from '../historyActions'
import { DocumentRecallPage } from './DocumentRecallPage'
import { RecallStatementPage } from './RecallStatementPage'
import { leaveRecall, recallOperation } from './recall'

let sandbox: Sandbox

/**
 * Read from the sandbox on every call, so a status changed by a recall is seen by the next call.
 */
const operations = () => sandbox.bank.operations.get('1001') ?? []
/**
 * Finds the payment by its receiver and throws if it is gone, so a changed sandbox fails with a
 * clear message and not later on an undefined value.
 */
function pending() {
  const found = operations().find(({ receiverName }) => receiverName === 'Квартплата')
  if (!found) throw new Error('The sandbox has no such operation')
  return found
}
/**
 * Both pages are registered under their real parameter name, since they take the document id from
 * the address.
 */
const open = (address: string) =>
  renderPage(
    <RoutedPage
      pages={[
        { path: 'recall/:docId', element: <DocumentRecallPage /> },
        { path: 'withdraws/:docId', element: <RecallStatementPage /> },
      ]}
    />,
    address,
  )

beforeAll(loadAllTexts)
beforeEach(async () => {
  sandbox = await signInAtSandbox()
  sandbox.bank.documents.handling.delay = 10
  omniChannel.startListening()
})
// Ends the listening started before the test, so that it does not run on into the next one.
afterEach(() => omniChannel.stopListening())

test('a recalled payment has its statement, and is not recalled again', async () => {
  const { id } = pending()
  // Not awaited yet: the promise settles only after the SMS code has been confirmed further down,
  // so waiting here would block the test.
  const signed = recallOperation(id, pending(), 'Ошибка в сумме')
  await vi.waitFor(() => expect(getState().confirmation.response?.type).toBe('sms'))
  // Taken after the response has arrived, because its token is needed to confirm the code.
  const { params, response } = getState().confirmation
  confirmSteps.confirmSms({ confirmToken: response?.confirm?.confirmToken, value: '1234' }, params)
  await vi.waitFor(() => expect(getState().confirmation.params?.status).toBe('processed'))
  await confirmSteps.confirmSuccess(getState().confirmation.params, getState().confirmation.response)
  await signed
  expect(pending().status).toBe('recalled')

  // The operation is looked up again, as withdrawId is read from its state after the recall.
  open(`/withdraws/${pending().withdrawId}`)
  for (const text of ['Ошибка в сумме', 'Исходный документ', 'Квартплата']) await screen.findByText(text)

  await recallOperation(id, pending(), 'Ещё раз')
  // The popup text may be a single value or a list; wrapping and flattening gives an array in both
  // cases.
  expect([getState().popup.text].flat()).toEqual(['Документ уже отозван'])
})

test('the page shows the payment of its own address, also when another one comes later', async () => {
  const other = operations().find(({ merchantName }) => merchantName)
  // The other operation is requested first but answered 50 ms late, so its answer can arrive after
  // the page has opened.
  sandbox.faults.add({ path: other?.id ?? '', delay: 50 })
  const late = historyActions.fetchOneOperation(other?.id ?? '')
  open(`/recall/${pending().id}`)
  await late
  await screen.findByText('Квартплата')
  expect(document.body.textContent).not.toContain('Заявление на отзыв')

  fireEvent.change(screen.getByRole('textbox'), { target: { value: 'Ошибка' } })
  // Puts a foreign operation into the shared slot while a reason is being typed. The typed text
  // must survive, which it would not if the form were mounted anew.
  act(() => void historyActions.oneOperationSetData({ id: 'other', receiverName: 'Чужой' }))
  expect(screen.getByRole<HTMLInputElement>('textbox').value).toBe('Ошибка')
  expect(document.body.textContent).toContain('Квартплата')
  expect(document.body.textContent).not.toContain('Чужой')
})

test('a window that opens during the first read does not leave the page loading', async () => {
  open(`/recall/${pending().id}`)
  act(() => {
    historyActions.openOperationModalDetails({ id: 'other' })
    historyActions.oneOperationSetData({ id: 'other', receiverName: 'Чужой' })
  })
  // Proves that the slot really belongs to the other operation now; otherwise the rest of the test
  // would show nothing.
  expect(getState().history.operations.oneOperation.id).toBe('other')
  act(() => void modalActions.closeModal())
  await screen.findByText('Квартплата')
})

test('the window of another operation, opened during the first read, takes nothing from the page', async () => {
  const otherId = operations().find(({ merchantName }) => merchantName)?.id ?? ''
  // Here the page's own read is the slow one, so the window's operation is already in the slot
  // when the page's answer comes. Afterwards both must hold: the page shows its payment and the
  // slot still has the other one.
  sandbox.faults.add({ path: pending().id, delay: 50 })
  open(`/recall/${pending().id}`)
  await act(() => historyActions.fetchOneOperation(otherId))
  await screen.findByText('Квартплата')
  expect(getState().history.operations.oneOperation.data?.id).toBe(otherId)
})

// The reload button shows that the failed read was reported, and the missing text box that no
// reason is asked for.
test.each(['recall', 'withdraws'])('%s of an unknown document says so, and offers no form', async page => {
  open(`/${page}/1`)
  await screen.findByRole('button', { name: 'Обновить' })
  expect(screen.queryByRole('textbox')).toBeNull()
})

test.each([
  ['BUDGET', '/paymentBudget', null],
  ['CREDITPAYMENT', '/credits?item=7', 'creditRepayment'],
  ['EARLYPAYMENT', '/credits?item=7', 'creditEarlyRepayment'],
  ['LEGAL', '/operations', null],
  ['WU', '/operations', null],
])('after the recall of %s comes %s', (type, address, page) => {
  // Replaced by a stub, so that the test can read the requested address without navigating.
  const move = vi.spyOn(navigation, 'move').mockImplementation(() => undefined)
  // Only these two routes exist, which is why LEGAL and WU end at /operations. For the credit
  // types creditId 7 becomes item=7 in the address.
  setRoutes(
    ['paymentBudget', 'credits'].map(path => ({ path, link: `/${path}` })),
    [],
  )
  leaveRecall({ type, creditId: '7' })
  expect([move.mock.lastCall?.[0], getState().modal.page || null]).toEqual([address, page])
})
