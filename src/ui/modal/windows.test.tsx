/*
 * Checks the modal windows against the real store: which layer a dismissal reaches, where the
 * focus returns, and who is told about a close. The tests share `appStore`, so each one must leave
 * the shared window closed. Actions sent straight to the store are wrapped in `act`, so that React
 * has drawn their result before the next check.
 */
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react'
import { useState } from 'react'
import { Provider } from 'react-redux'
import { afterEach, expect, test, vi } from 'vitest'
import { appStore, getState } from '@/core/store/store'
import { dismissTopLayer } from '@/platform/layers'
import { modalActions, modalShellIds } from '@/platform/modal/modalSlice'
import { ModalTitle } from './AnimatedModal'
import { ModalContainer } from './ModalContainer'
import { ModalFrame } from './ModalFrame'
import { ModalWithFixedHeader } from './ModalWithFixedHeader'

/**
 * `hidden: true` also counts windows outside the accessibility tree; the result follows document
 * order.
 */
const titles = () =>
  screen.queryAllByRole('dialog', { hidden: true }).map(dialog => dialog.querySelector('h2')?.textContent)
/**
 * The key goes to the focused element, as a real one would, and bubbles up from there.
 */
const pressEscape = () => fireEvent.keyDown(document.activeElement ?? document.body, { key: 'Escape' })
const show = (page: React.ReactNode) => render(<Provider store={appStore}>{page}</Provider>)

afterEach(() => {
  // Unmounts first, so the shared window's state is reset with no component left to react to it.
  cleanup()
  modalActions.closeModal()
})

/**
 * Keeps its own open state and draws `children` inside its window, so pickers can be nested to
 * stack windows.
 */
function Picker({ name, children }: { readonly name: string; readonly children?: React.ReactNode }) {
  const [isOpen, open] = useState(false)
  return (
    <>
      <button type="button" onClick={() => open(true)}>
        {name}
      </button>
      <ModalContainer isOpen={isOpen} onRequestClose={() => open(false)}>
        <ModalTitle>{name}</ModalTitle>
        {children}
      </ModalContainer>
    </>
  )
}

const openPicker = (name: string) => {
  const button = screen.getByRole('button', { name, hidden: true })
  // `fireEvent.click` doesn't move the focus, so it is set by hand; the test later expects it back
  // on this button.
  button.focus()
  fireEvent.click(button)
  return button
}

test('Escape and the back key close the newest window only, and each gives the focus back', async () => {
  show(
    <ModalWithFixedHeader>
      <ModalTitle>Карта</ModalTitle>
      <Picker name="Счет">
        <Picker name="Валюта" />
      </Picker>
    </ModalWithFixedHeader>,
  )
  // Setting data is what opens the shared window here. `void` makes the callback return nothing,
  // which keeps `act` synchronous.
  act(() => void modalActions.setData({ product: 'CARD' }))
  const account = openPicker('Счет')
  const currency = openPicker('Валюта')
  expect(titles()).toEqual(['Карта', 'Счет', 'Валюта'])
  // Only the newest layer may be used; the two below it are inert.
  expect([...document.querySelectorAll('.ryx-layer')].map(layer => layer.hasAttribute('inert'))).toEqual([
    true,
    true,
    false,
  ])
  expect(document.activeElement?.textContent).toBe('Валюта')

  pressEscape()
  // The focus may come back after the key event has been handled, hence the wait.
  await vi.waitFor(() => expect(document.activeElement).toBe(currency))
  act(() => void dismissTopLayer())
  await vi.waitFor(() => expect(document.activeElement).toBe(account))
  expect(titles()).toEqual(['Карта'])
  // Closing the two inner windows leaves the shared window's data alone.
  expect(getState().modal.data).toEqual({ product: 'CARD' })

  pressEscape()
  expect(titles()).toEqual([])
  expect(getState().modal.isOpen).toBe(false)
  // With no layer left, the call reports that it closed nothing.
  expect(dismissTopLayer()).toBe(false)
})

test('the owner may keep a window open, and is told when its page is left', async () => {
  const onRequestClose = vi.fn()
  const { unmount } = show(
    <ModalContainer isOpen onRequestClose={onRequestClose}>
      Регистрация
    </ModalContainer>,
  )
  // Lets the microtask in `ModalContainer` set `hasStayed`. Without this the unmount below would
  // pass for strict mode's and the owner wouldn't be told.
  await Promise.resolve()
  pressEscape()
  expect(onRequestClose).toHaveBeenCalledWith(expect.anything())
  expect(screen.getByText('Регистрация')).toBeTruthy()
  // Forgets the call made by Escape, so the last check sees the unmount alone.
  onRequestClose.mockClear()
  unmount()
  // Leaving the page calls the handler without an event, which is recorded as one undefined
  // argument.
  expect(onRequestClose.mock.calls).toEqual([[undefined]])
  expect(document.documentElement.className).toBe('')
})

test('a request in the state closes the shared window through its owner', () => {
  // A given handler replaces the container's own `closeModal`, so it has to close the slice
  // itself.
  const onRequestClose = vi.fn(() => void modalActions.closeModal())
  show(<ModalContainer onRequestClose={onRequestClose}>Письмо</ModalContainer>)
  act(() => void modalActions.setData({ product: 'MAIL_INPUT' }))
  act(() => void modalActions.toggleClose(true))
  expect(onRequestClose).toHaveBeenCalledOnce()
  expect(getState().modal).toMatchObject({ isOpen: false, toggleClose: false })
})

test('a frame opens and closes by its id', () => {
  const { CONTACT_PHONES, CHARGE_HOUSING } = modalShellIds
  show(<ModalFrame id={CONTACT_PHONES}>Телефоны</ModalFrame>)
  expect(screen.queryByText('Телефоны')).toBeNull()
  act(() => void modalActions.openShell(CONTACT_PHONES))
  // No frame is drawn for this id; it shows that closing one shell leaves another open.
  act(() => void modalActions.openShell(CHARGE_HOUSING))
  expect(screen.getByText('Телефоны')).toBeTruthy()
  pressEscape()
  expect(screen.queryByText('Телефоны')).toBeNull()
  expect(getState().modal.shell).toEqual({
    visible: false,
    [CONTACT_PHONES]: { visible: false },
    [CHARGE_HOUSING]: { visible: true },
  })
})
