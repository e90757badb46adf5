/*
 * Lets a test act as a customer at the sign-in page. `startAnonymously` comes first, because the
 * page works with the store that it sets up and with the `fetch` that the sandbox answers. The
 * other helpers find elements in the rendered document and wait for them, so a test needn't know
 * when an answer arrives.
 */
import type { Sandbox } from '@sandbox/createSandbox'
import { fireEvent, screen } from '@testing-library/react'
import { expect, vi } from 'vitest'
import { rootReducer } from '@/app/rootReducer'
import { LoginPage } from '@/auth/login/LoginPage'
import { apiClient } from '@/core/api/apiClient'
import { dataIds } from '@/core/data/dataIds'
import { fetchData } from '@/core/data/fetchData'
import { getState, initStore } from '@/core/store/store'
import { loadAllTexts } from '@/i18n/dictionary'
import { PopupView } from '@/ui/modal/PopupView'
import { serveSandbox } from './bank'
import { plugTestPorts } from './ports'
import { renderRouted } from './renderPage'

/** A new client at a new sandbox that wants no picture codes, with nobody signed in. */
export async function startAnonymously(configure?: (configs: Sandbox['bank']['configs']) => void): Promise<Sandbox> {
  const sandbox = serveSandbox()
  // Emptied before `configure` runs, so a test can put back the settings it needs; the client
  // fetches the configs only after both.
  sandbox.bank.configs.userConfig = {}
  configure?.(sandbox.bank.configs)
  plugTestPorts()
  const { get, post, put, delete: remove } = apiClient
  initStore({ reducer: rootReducer, server: { get, post, put, delete: remove } })
  apiClient.clearToken()
  await Promise.all([fetchData([dataIds.CONFIGS]), loadAllTexts()])
  return sandbox
}

export const showSignInPage = () =>
  renderRouted(
    <>
      <LoginPage />
      <PopupView />
    </>,
  )

const last = async (selector: string, isWanted: (element: HTMLElement) => boolean = () => true) =>
  vi.waitFor(() => {
    // The last match in document order is taken, because the popup is rendered after the page and
    // may repeat the text of a button there.
    const found = Array.from(document.querySelectorAll<HTMLElement>(selector)).findLast(isWanted)
    if (!found) throw new Error(`No ${selector} in: ${document.body.textContent}`)
    return found
  })

/**
 * A disabled button isn't matched, so the tap waits until the button is enabled.
 */
export const tap = async (text: string) =>
  fireEvent.click(
    await last('button:not([disabled]), label', ({ textContent }) => textContent?.includes(text) === true),
  )

export const type = async (name: string, value: string) =>
  fireEvent.change(await last(`[role=dialog] input[name="${name}"]`), { target: { value } })

export const sees = (text: string | RegExp) => screen.findAllByText(text, { exact: false })

/**
 * Returns only when the confirmation is no longer in progress, so what the test checks next is the
 * outcome.
 */
export async function typeCode(code = '1234') {
  await type('value', code)
  await tap('Подтвердить')
  await vi.waitFor(() => expect(getState().confirmation.operationInProgress).toBe(false))
}
