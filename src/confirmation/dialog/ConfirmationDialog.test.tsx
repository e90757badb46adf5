/*
 * Drives the dialog through the real store, router and texts, and checks the page the customer
 * ends on and which callbacks of the request ran. Each test opens a step with `show`, acts as the
 * customer or the session would, and compares the outcome. The methods of `confirmSteps` that
 * would send a code, a resend or the fee are replaced by spies, while giving up and leaving a
 * result run for real.
 */
import { renderRouted } from '@test/renderPage'
import { act, cleanup, fireEvent, screen } from '@testing-library/react'
import { afterEach, beforeAll, beforeEach, describe, expect, it, test, vi } from 'vitest'
import { inspector } from '@/app/start/inspector'
import type { Address } from '@/core/address'
import { userActions } from '@/core/session/appSlice'
import { appStore, getState } from '@/core/store/store'
import { OperationResultPage } from '@/history/result/OperationResultPage'
import { loadAllTexts } from '@/i18n/dictionary'
import { navigation } from '@/platform/navigation'
import { confirmationActions } from '../confirmationSlice'
import { confirmSteps } from '../flow/confirmSteps'
import type { ConfirmationRequest, ConfirmationResponse } from '../records'
import { ConfirmationDialog } from './ConfirmationDialog'

const callbacks = { onSuccess: vi.fn(), onClose: vi.fn(), onCancel: vi.fn() }
/**
 * The counts come in the order of `callbacks`: success, close, cancel. `[0, 1, 1]` means closed
 * and cancelled without success.
 */
const calls = () => Object.values(callbacks).map(({ mock }) => mock.calls.length)

const confirm = { confirmType: 'validate', confirmToken: 't' }
const smsInfo = { timeToLive: 60, attemptsRemaining: 3 }
const code: ConfirmationResponse = { confirm, type: 'sms', smsInfo }
const result: ConfirmationResponse = { result: true, docId: '7' }

const show = (response: ConfirmationResponse, params: ConfirmationRequest = {}) =>
  act(async () => {
    // `params` comes last, so a test can override the type or a callback.
    confirmationActions.showConfirmationDialog({ params: { type: 'doc', ...callbacks, ...params }, response })
  })
const move = (path: Address) => act(async () => navigation.move(path))
const address = () => getState().routing.location.pathname
const field = () => screen.getByLabelText<HTMLInputElement>('Код подтверждения')

beforeAll(loadAllTexts)
beforeEach(async () => {
  // The callbacks are shared by all tests, so their counts have to start from zero.
  vi.clearAllMocks()
  // The dialog remembers the page on which it opened, so each test must start from a known one,
  // different from the pages it moves to.
  await move('/accountRequest')
  renderRouted(<ConfirmationDialog resultPage={OperationResultPage} />)
})
afterEach(() => {
  // Called without params, it runs no callback and only resets the state, which outlives the
  // unmounted page.
  confirmationActions.closeConfirmationDialog()
  cleanup()
})

describe('the result', () => {
  const leave = () => act(async () => void fireEvent.click(screen.getByText('Готово')))

  it('leads to the main page', async () => {
    await show(result)
    await leave()
    expect([address(), ...calls()]).toEqual(['/main', 1, 0, 0])
  })

  it('of a payment that the answer itself declines shows no success text and no actions', async () => {
    const params = { operationType: 'payment', successText: 'Принят', successTextFail: 'Отказ' } as const
    // `result` is still true here: the declined status has to outweigh it.
    await show({ ...result, status: 'declined', model: { toNumber: '40817810000000000001' } }, params)
    expect(screen.getByRole('status').textContent).toBe('Отказ')
    expect(document.querySelector('.ryx-signed')).toBeNull()
    expect(screen.queryByText('Готово')).toBeNull()
  })

  it('leads to the page that `onSuccess` opens, also when that takes a while', async () => {
    callbacks.onSuccess.mockImplementationOnce(async () => {
      // Puts the move after the callback's first pause. The dialog must wait for the callback
      // before it compares locations, or it would go to the main page first.
      await Promise.resolve()
      navigation.move('/accounts')
    })
    await show(result)
    await leave()
    expect([address(), ...calls()]).toEqual(['/accounts', 1, 0, 0])
  })

  it('that the customer leaves by the back key stays a success', async () => {
    await show(result)
    // The new path differs from the one where the dialog opened, so the dialog closes itself. It
    // calls `onSuccess` but doesn't go to the main page, as the customer has already left.
    await move('/cards')
    expect([address(), ...calls()]).toEqual(['/cards', 1, 0, 0])
    expect(screen.queryByRole('dialog')).toBeNull()
  })
})

describe('a code', () => {
  it('is given up with its page, but not while it is being sent', async () => {
    await show(code)
    // While this flag is set, `close` returns early, so neither the page change nor the cancel
    // button has an effect.
    act(() => void confirmationActions.setInProgress(true))
    await move('/cards')
    fireEvent.click(screen.getByText('Отменить'))
    expect(calls()).toEqual([0, 0, 0])
    // Clearing the flag runs the dialog's effect again. The path is still another one, so the step
    // is given up now, without a further click.
    await act(async () => void confirmationActions.setInProgress(false))
    expect(calls()).toEqual([0, 1, 1])
  })

  it('is given up when the session ends', async () => {
    // Has to come before `show`: the dialog notes the current customer when it becomes visible and
    // compares when it closes.
    userActions.authorizeSuccess()
    await show(code)
    act(() => void userActions.userSignOut())
    // The end of the session calls only `onClose`; `onCancel` is for a step that is given up.
    expect(calls()).toEqual([0, 1, 0])
  })

  it('is sent by its button, and never logged', async () => {
    // The spy keeps the code from being sent and leaves the step open for the checks that follow.
    const sent = vi.spyOn(confirmSteps, 'confirmSms').mockReturnValue(false)
    await show(code)
    // Watches from here on, so the actions caused by typing, submitting and the pushed code are
    // all captured.
    const log = vi.spyOn(appStore, 'dispatch')
    expect(document.activeElement).toBe(field())
    fireEvent.input(field(), { target: { value: '1234' } })
    expect(sent).not.toHaveBeenCalled()
    await act(async () => void fireEvent.submit(screen.getByText('Подтвердить')))
    expect(sent).toHaveBeenCalledExactlyOnceWith({ confirmToken: 't', value: '1234' }, expect.anything())
    act(() => confirmationActions.setOneTimePassword('5678'))
    expect(field().value).toBe('5678')
    // Both ways a code could leak are checked: the actions and the whole state, each as the
    // inspector would show it. The quotes in the pattern limit it to strings that are exactly a
    // code.
    const seen = log.mock.calls.map(([action]) => inspector.actionSanitizer(action))
    expect(JSON.stringify([seen, inspector.stateSanitizer(getState())])).not.toMatch(/"(1234|5678)"/)
  })

  it('that was wrong is cleared, and only then the bank’s message is an objection, until the next try', async () => {
    vi.spyOn(confirmSteps, 'confirmSms').mockReturnValue(false)
    const isMarked = () => field().classList.contains('ryx-code--wrong')
    await show({ ...code, messages: ['Код отправлен'] })
    // No code has been tried yet, so the message is a notice and the field isn't marked.
    expect([screen.getByRole('alert').textContent, isMarked()]).toEqual(['Код отправлен', false])
    fireEvent.input(field(), { target: { value: '12' } })
    await act(async () => void fireEvent.submit(screen.getByText('Подтвердить')))
    // The same step is shown again after a try, which makes this message an objection: the field
    // is emptied and marked.
    await show({ ...code, messages: ['Неверный код'] })
    expect([field().value, screen.getByRole('alert').textContent, isMarked()]).toEqual(['', 'Неверный код', true])
    fireEvent.input(field(), { target: { value: '3' } })
    expect(screen.getByRole('alert').textContent).toBe('')
    // `isUnsent` means the try never counted, so the typed digit and the focus must survive this
    // answer.
    await show({ ...code, isUnsent: true, messages: ['Нет связи'] })
    expect([field().value, document.activeElement]).toEqual(['3', field()])
  })

  it('that has expired can only be replaced by a new one', async () => {
    // Must precede `show`: the countdown takes its deadline from the clock and ticks by an
    // interval, and both have to be under the test's control.
    vi.useFakeTimers()
    await show(code)
    // 60 seconds to live less 30 leaves the 00:30 expected below.
    await act(async () => void vi.advanceTimersByTime(30_000))
    expect(screen.getByRole('timer').textContent).toBe('Новый код через 00:30')
    // 61 seconds in all, one past the deadline, so the last tick has certainly run.
    await act(async () => void vi.advanceTimersByTime(31_000))
    vi.useRealTimers()
    expect(screen.queryByLabelText('Код подтверждения')).toBeNull()
    const resend = vi.spyOn(confirmSteps, 'resendSms').mockReturnValue(false)
    fireEvent.click(screen.getByText('Отправить новый Push/SMS-код'))
    expect(resend).toHaveBeenCalled()
  })
})

test('the fee is confirmed without the customer, once for each answer', async () => {
  const agreed = vi.spyOn(confirmSteps, 'confirmCommission').mockReturnValue(false)
  await show({ confirm: { ...confirm, confirmType: 'commission' } })
  // Changes the state but not the response. The dialog's effect depends on the step and the
  // response, so the fee must not be confirmed again.
  act(() => void confirmationActions.setScrolled())
  expect(agreed).toHaveBeenCalledTimes(1)
  // The fee step has no content, so the window stays closed although the confirmation is visible
  // in the state.
  expect(screen.queryByRole('dialog')).toBeNull()
})
