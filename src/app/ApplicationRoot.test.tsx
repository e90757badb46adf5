import { createStand } from '@stand/createStand'
import { serveStand } from '@test/bank'
import { act, render, screen } from '@testing-library/react'
import { Provider } from 'react-redux'
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { apiClient } from '@/core/api/apiClient'
import { userActions } from '@/core/session/appSlice'
import { appStore, getState, initStore } from '@/core/store/store'
import { RouterAdapterComponent } from '@/platform/routerAdapter'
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

const { setTimeout: realTimeout } = globalThis

/** The loaders run by the test's clock, the stand needs real time. */
async function until(isThere: () => boolean) {
  while (!isThere()) {
    await act(async () => {
      await vi.advanceTimersByTimeAsync(100)
      await new Promise(resolve => realTimeout(resolve, 20))
    })
  }
}

it('starts anew after a sign-out, and keeps the configuration for the next start', async () => {
  const stand = serveStand(createStand())
  const { container } = render(
    <Provider store={appStore}>
      <RouterAdapterComponent>
        <ApplicationRoot />
      </RouterAdapterComponent>
    </Provider>,
  )
  const isReady = () => container.querySelector('.app-start-component') !== null
  expect(isReady()).toBe(false)
  await until(isReady)
  expect(getState().app.userIsAuthorized).toBe(false)
  expect(JSON.parse(localStorage.getItem('configsCache') ?? '')).toHaveProperty('appConfig')

  stand.faults.add({ path: 'v1/configs', status: 503 })
  act(() => {
    userActions.authorizeSuccess()
    userActions.userSignOut()
  })
  expect(isReady()).toBe(false)
  await until(() => screen.queryByRole('button', { name: 'Повторить снова' }) !== null)
  expect(JSON.parse(localStorage.getItem('configsCache') ?? '')).toHaveProperty('appConfig')
})
