/*
 * Runs the root component against a sandbox bank and checks a start followed by a sign-out, a
 * start with an address typed early, and a start with a refused session. Each test serves its
 * sandbox before it renders; `until` then moves fake and real time on by turns until the page or
 * the store shows the awaited state.
 */
import { openSession } from '@sandbox/bank'
import { createSandbox } from '@sandbox/createSandbox'
import { serveSandbox } from '@test/bank'
import { renderRouted } from '@test/renderPage'
import { act, screen } from '@testing-library/react'
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { apiClient } from '@/core/api/apiClient'
import { userActions } from '@/core/session/appSlice'
import { sessionStore } from '@/core/storage/sessionStore'
import { getState, initStore } from '@/core/store/store'
import { routerHistory } from '@/platform/routerHistory'
import { ApplicationRoot } from './ApplicationRoot'
import { rootReducer } from './rootReducer'
import { plugPorts } from './start/plugPorts'

beforeEach(() => {
  vi.useFakeTimers({ shouldAdvanceTime: true, advanceTimeDelta: 100 })
  initStore({ reducer: rootReducer, server: apiClient })
  plugPorts()
})

afterEach(() => {
  vi.useRealTimers()
})

/**
 * Taken while the module loads, before `beforeEach` puts a fake in its place. The fake one would
 * wait on the fake clock and give the sandbox no real time.
 */
const { setTimeout: realTimeout } = globalThis

/** The loaders use the fake timers, but the sandbox needs real time. */
async function until(isThere: () => boolean) {
  while (!isThere()) {
    // One round moves the loaders' timers by 100 ms and then leaves the sandbox 20 ms of real time
    // to answer.
    await act(async () => {
      await vi.advanceTimersByTimeAsync(100)
      await new Promise(resolve => realTimeout(resolve, 20))
    })
  }
}

/** Starts the client. Gives a function that tells whether a page is shown. */
function start() {
  const { container } = renderRouted(<ApplicationRoot />)
  return () => container.querySelector('.app-start-component') !== null
}

it('starts again after a sign-out, and stores the configuration for the next start', async () => {
  const sandbox = serveSandbox(createSandbox())
  const isReady = start()
  expect(isReady()).toBe(false)
  await until(isReady)
  expect(getState().app.userIsAuthorized).toBe(false)
  expect(JSON.parse(localStorage.getItem('configsCache') ?? '')).toHaveProperty('appConfig')

  // Added only after the first start has succeeded, so that the second one gets no configuration
  // and ends at the retry button.
  sandbox.faults.add({ path: 'v1/configs', status: 503 })
  act(() => {
    userActions.authorizeSuccess()
    userActions.userSignOut()
  })
  expect(isReady()).toBe(false)
  await until(() => screen.queryByRole('button', { name: 'Повторить снова' }) !== null)
  // The failed start must leave the configuration stored by the first one in place.
  expect(JSON.parse(localStorage.getItem('configsCache') ?? '')).toHaveProperty('appConfig')
})

it('opens a public page whose address is typed before the pages are known', async () => {
  serveSandbox(createSandbox())
  await until(start())
  act(() => routerHistory.push('/points'))
  await until(() => getState().menu.routes.some(({ path }) => path === 'points'))
  expect(getState().routing.location.pathname).toBe('/points')
})

it('stays on the sign-in page if one path keeps refusing a valid session', async () => {
  const sandbox = serveSandbox(createSandbox())
  await sessionStore.init()
  // Set before the render, so that the client starts with a session that the sandbox has opened.
  apiClient.setToken(openSession(sandbox.bank, '1001').token)
  sandbox.faults.add({ path: 'v1/masking/fields', status: 401 })
  const isReady = start()
  // Compared with `false` itself, because null means that the answer isn't known yet.
  await until(() => isReady() && getState().app.userIsAuthorized === false)
  expect(getState().popup.isVisible).toBe(true)
})
