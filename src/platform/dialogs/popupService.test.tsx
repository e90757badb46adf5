import { act, cleanup, fireEvent, render, screen } from '@testing-library/react'
import { Provider } from 'react-redux'
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest'
import { appStore, getState } from '@/core/store/store'
import { PopupView } from '@/ui/modal/PopupView'
import { popupService } from './popupService'
import { popupActions } from './popupSlice'

/** Calls the service and draws the page again. */
function tell(call: () => unknown): Promise<unknown> {
  const dialogs: unknown[] = []
  act(() => void dialogs.push(call()))
  const [dialog] = dialogs
  if (!(dialog instanceof Promise)) return Promise.resolve(dialog)
  // Many tests don't wait for the answer, and an unhandled rejection would fail them.
  dialog.catch(() => undefined)
  return dialog
}

const shownText = () => document.querySelector('.ryx-popup__body')?.textContent
const press = (name: string) => fireEvent.click(screen.getByRole('button', { name }))
const settled = async (promise: Promise<unknown>) => {
  const pending = Symbol('pending')
  // Resolves after all promises that have settled already.
  const later = new Promise(resolve => setTimeout(resolve, 0, pending))
  const answer = await Promise.race([promise.catch(() => 'rejected'), later])
  return answer === pending ? 'pending' : answer
}

beforeEach(() => {
  render(
    <Provider store={appStore}>
      <PopupView />
    </Provider>,
  )
})

afterEach(() => {
  cleanup()
  while (getState().popup.isVisible) popupActions.closePopup()
})

describe('what a dialog says', () => {
  test('an alert without options, or with empty ones, has the default texts', () => {
    tell(() => popupService.showAlert({ title: '', subTitle: '' }))
    expect(screen.getByRole('alertdialog', { name: 'Внимание' })).toBeTruthy()
    expect(shownText()).toBe('Операция выполнена успешно!')
    expect(document.querySelector('.ryx-popup__subTitle')).toBeNull()
    expect(
      screen.getAllByRole('button').map(button => button.textContent || button.getAttribute('aria-label')),
    ).toEqual(['Закрыть', 'ОК'])
  })

  test('texts may be keys, and nothing of one dialog stays in the next', () => {
    tell(() =>
      popupService.showConfirm({ title: 'popup/error', iconType: 'error', text: ['первая', 'вторая'], confirm: 'Да' }),
    )
    tell(() => popupService.showAlert({ text: 'готово' }))
    expect(screen.getByRole('heading').textContent).toBe('Ошибка')
    expect(document.querySelectorAll('.ryx-popup__text-item')).toHaveLength(2)
    press('Отмена')
    expect(shownText()).toBe('готово')
    expect(screen.queryByRole('button', { name: 'Отмена' })).toBeNull()
    expect(document.querySelector('.ryx-popup__icon')).toBeNull()
  })
})

describe('how a dialog ends', () => {
  const onClose = vi.fn()
  test.each([
    ['an alert by its button', () => popupService.showAlert({ onClose }), 'ОК', true, 0],
    ['an alert by its cross', () => popupService.showAlert({ onClose }), 'Закрыть', true, 1],
    ['a confirmed question', () => popupService.showConfirm({ confirm: 'Удалить' }), 'Удалить', true, 0],
    ['a refused question', () => popupService.showConfirm({ confirm: 'Удалить' }), 'Отмена', 'rejected', 0],
    ['a closed question', () => popupService.showConfirm({ confirm: 'Удалить' }), 'Закрыть', 'rejected', 0],
    ['a refused prompt', () => popupService.showPrompt(), 'Отмена', 'rejected', 0],
  ])('%s', async (_, show, button, answer, closings) => {
    onClose.mockClear()
    const dialog = tell(show)
    press(button)
    expect(await settled(dialog)).toBe(answer)
    expect(onClose).toHaveBeenCalledTimes(closings)
    expect(document.querySelector('.ryx-popup')).toBeNull()
  })

  test('a prompt gives the text as the customer left it', async () => {
    const prompt = tell(() => popupService.showPrompt({ value: 'abc' }))
    const input = screen.getByRole('textbox')
    expect(document.activeElement).toBe(input)
    fireEvent.change(input, { target: { value: 'abcd' } })
    press('ОК')
    expect(await prompt).toBe('abcd')
  })

  test('Escape answers like the cross, and only the visible dialog', async () => {
    const question = tell(() => popupService.showConfirm({ confirm: 'Удалить' }))
    const alert = tell(() => popupService.showAlert({ text: 'вторая' }))
    fireEvent.keyDown(document.body, { key: 'Escape' })
    expect(await settled(question)).toBe('rejected')
    expect(await settled(alert)).toBe('pending')
    expect(shownText()).toBe('вторая')
  })
})

describe('a caller changes and closes its own dialog only', () => {
  test('while it waits for its turn', async () => {
    const first = tell(() => popupService.showAlert({ text: 'первая' }))
    const countdown = tell(() => popupService.showAlert({ text: '3 с' }))
    const last = tell(() => popupService.showAlert({ text: 'последняя' }))
    tell(() => popupService.updatePopup(countdown, { text: '2 с' }))
    tell(() => popupService.closePopup(last))
    expect(shownText()).toBe('первая')
    press('ОК')
    expect(await settled(first)).toBe(true)
    expect(shownText()).toBe('2 с')
    press('ОК')
    expect(document.querySelector('.ryx-popup')).toBeNull()
    expect(await settled(last)).toBe('pending')
  })

  test('and nothing when it is gone already', () => {
    const countdown = tell(() => popupService.showAlert({ text: '1 с' }))
    press('ОК')
    tell(() => popupService.showConfirm({ text: 'Перевести?', confirm: 'Перевести' }).catch(() => {}))
    tell(() => popupService.updatePopup(countdown, { text: '0 с' }))
    tell(() => popupService.closePopup(countdown))
    expect(shownText()).toBe('Перевести?')
  })
})

describe('the phone’s own dialogs', () => {
  const plugIn = (notification: object) => vi.stubGlobal('nativeBridge', { plugins: { notification }, isReady: true })

  test.each([
    [1, true],
    [2, 'rejected'],
    [0, 'rejected'],
  ])('button %i', async (button, answer) => {
    const confirm = vi.fn(async () => button)
    plugIn({ confirm })
    const question = tell(() =>
      popupService.showConfirm({ native: true, title: 'Выход', subTitle: 'сейчас', confirm: 'Выйти' }),
    )
    expect(await settled(question)).toBe(answer)
    expect(confirm).toHaveBeenCalledWith('Вы уверены, что хотите выполнить данную операцию?', 'Выход сейчас', [
      'Выйти',
      'Отмена',
    ])
  })

  test('give way to the client’s where the phone has none', () => {
    plugIn({})
    tell(() => popupService.showAlert({ native: true, text: 'нет связи' }))
    expect(shownText()).toBe('нет связи')
  })
})
