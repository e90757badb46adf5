/*
 * Checks how changePhoto treats the bank's answers: success calls the callback, a refusal does
 * not, and any messages go to the popup, joined by line breaks.
 */
import { serveSandbox } from '@test/bank'
import { plugTestPorts } from '@test/ports'
import { expect, it, vi } from 'vitest'
import { rootReducer } from '@/app/rootReducer'
import { apiClient } from '@/core/api/apiClient'
import { getState, initStore } from '@/core/store/store'
import { changePhoto } from './changePhoto'

it.each([
  [{ result: true }, 1, undefined],
  [{ result: true, messages: ['Готово', 'Спасибо'] }, 1, 'Готово\nСпасибо'],
  [{ result: false, messages: ['Слишком большая'] }, 0, 'Слишком большая'],
])('a new photo that the bank answers with %o', async (answer, times, told) => {
  serveSandbox().faults.add({ path: 'users/photo', status: 200, body: JSON.stringify(answer) })
  plugTestPorts()
  apiClient.setToken()
  initStore({ reducer: rootReducer, server: apiClient })
  const onDone = vi.fn()
  const { popup: before } = getState()
  void changePhoto({ photo: 'AA==' }, onDone)
  // Each case waits for its own last visible effect, the popup text or the callback.
  await vi.waitFor(() => (told ? expect(getState().popup.text).toBe(told) : expect(onDone).toHaveBeenCalled()))
  expect(onDone).toHaveBeenCalledTimes(times)
  // The same object shows that the popup state was not touched.
  if (!told) expect(getState().popup).toBe(before)
})
