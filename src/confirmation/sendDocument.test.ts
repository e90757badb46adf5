/*
 * Drives `sendDocument` through the real store with replaced ports, and checks its promise, the
 * mark of a running operation and the popups. The cases follow a document from building through
 * sending to the end of its result, then the ways it can stop: nothing to send, a failed build, a
 * refusal and an unknown outcome. Store and popups outlive a test, so each one starts by resetting
 * ports and closing popups.
 */
import { plugTestPorts } from '@test/ports'
import { beforeAll, beforeEach, expect, it, test, vi } from 'vitest'
import { HttpError } from '@/core/api/httpError'
import { getState } from '@/core/store/store'
import { loadAllTexts } from '@/i18n/dictionary'
import { popupActions } from '@/platform/dialogs/popupSlice'
import { confirmSteps } from './flow/confirmSteps'
import { sendDocument } from './sendDocument'

const send = vi.fn(async () => ({ result: true, docId: '7' }))
const isMarked = () => getState().confirmation.operationInProgress
const shown = () => vi.waitFor(() => expect(getState().confirmation.visible).toBe(true))
const alertText = () => [getState().popup.text].flat().join()

beforeAll(loadAllTexts)
beforeEach(() => {
  vi.clearAllMocks()
  plugTestPorts()
  // Closing one popup can bring up the next in the queue, so this repeats until none is visible.
  while (getState().popup.isVisible) popupActions.closePopup()
})

it('sends one document at a time, and resolves when the customer leaves the result', async () => {
  const onSuccess = vi.fn()
  const build = vi.fn(async () => ({ currency: 'RUR' }))
  // Not awaited: the promise stays pending until the result is left, and the second call must meet
  // a running operation.
  const first = sendDocument({ form: null, build, send, onSuccess })
  await sendDocument({ form: null, build, send })
  await shown()
  expect(send.mock.calls).toEqual([[{ currency: 'RUR' }]])
  // The mark is gone as soon as the result shows, while `onSuccess` still waits for the customer.
  expect([isMarked(), onSuccess.mock.calls.length]).toEqual([false, 0])
  const { params, response } = getState().confirmation
  await confirmSteps.confirmSuccess(params, response)
  await first
  expect(onSuccess).toHaveBeenCalledTimes(1)
})

// An empty build says nothing, an ordinary error gives way to the page's `errorText`, and an
// `HttpError` keeps its own text about the connection.
test.each([
  ['when there is nothing to send', () => undefined, ''],
  ['when it could not be made', () => Promise.reject(new Error('No such product')), 'Счет не открыт'],
  [
    'when the line was lost before',
    () => Promise.reject(new HttpError('upload')),
    expect.stringContaining('Нет связи'),
  ],
])('%s the next document can be sent', async (_, build, told) => {
  await sendDocument<object>({ form: null, build, send, errorText: 'Счет не открыт' })
  expect(send).not.toHaveBeenCalled()
  expect([isMarked(), alertText()]).toEqual([false, told])
})

it('shows the bank’s messages after a refusal, and ends', async () => {
  await sendDocument({
    form: null,
    build: () => ({}),
    send: async () => ({ result: false, messages: ['Паспорт просрочен'] }),
  })
  expect(isMarked()).toBe(false)
  // The refusal may be the current popup or one queued behind it, so both are searched.
  expect(JSON.stringify([getState().popup.text, getState().popup.nextPopups])).toContain('Паспорт просрочен')
})

/**
 * The line drops while the step is running, so the refusal may answer a repeated step and proves
 * nothing about the first attempt.
 */
async function refuseOnBadLine() {
  dispatchEvent(new Event('offline'))
  return { result: false, messages: ['Начните заново'] }
}

test.each([
  ['its own code fails on the answer', { send: () => Promise.reject(new TypeError('no such field')) }],
  ['a step may have been repeated', { isStep: true, send: refuseOnBadLine }],
])('a page isn’t told that its document failed when %s', async (_, sending) => {
  vi.spyOn(console, 'error').mockImplementation(() => {})
  const onError = vi.fn()
  await sendDocument({ form: null, build: () => ({}), onError, ...sending })
  // With an unknown outcome `onError` must stay silent, since a page told of a failure might offer
  // the document again. The customer is pointed to the history instead.
  expect([getState().popup.iconType, onError.mock.calls]).toEqual([undefined, []])
  expect(alertText()).toContain('историю обслуживания')
})
