import { createStand } from '@stand/createStand'
import { serveStand } from '@test/bank'
import { act, render, screen } from '@testing-library/react'
import { Provider } from 'react-redux'
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { apiClient } from '@/core/api/apiClient'
import { userActionTypes } from '@/core/session/appSlice'
import { appStore, dispatch, getState, initStore } from '@/core/store/store'
import { RouterAdapterComponent } from '@/platform/routerAdapter'
import { ApplicationRoot } from './ApplicationRoot'
import { plugPorts } from './plugPorts'
import { rootReducer } from './rootReducer'

beforeEach(() => {
  vi.useFakeTimers({ shouldAdvanceTime: true, advanceTimeDelta: 100 })
  initStore({ reducer: rootReducer, server: apiClient })
  plugPorts()
})

afterEach(() => {
  vi.useRealTimers()
})

const pass = (milliseconds: number) => act(() => vi.advanceTimersByTimeAsync(milliseconds))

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
  await pass(500)
  await pass(3000)
  expect(isReady()).toBe(true)
  expect(getState().app.userIsAuthorized).toBe(false)
  expect(JSON.parse(localStorage.getItem('configsCache') ?? '')).toHaveProperty('appConfig')

  stand.faults.add({ path: 'v1/configs', status: 503 })
  act(() => {
    dispatch({ type: userActionTypes.AUTHORIZE_SUCCESS })
    dispatch({ type: userActionTypes.USER_SIGN_OUT })
  })
  expect(isReady()).toBe(false)
  await pass(3000)
  screen.getByRole('button', { name: 'Повторить снова' })
  expect(JSON.parse(localStorage.getItem('configsCache') ?? '')).toHaveProperty('appConfig')
})
