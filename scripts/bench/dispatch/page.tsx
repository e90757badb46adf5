import { rootReducer } from '@/app/rootReducer'
import { apiClient } from '@/core/api/apiClient'
import { omniActions, omniActionTypes } from '@/core/omni/omniActions'
import { dispatch, initStore } from '@/core/store/store'
import { virtualKeyboardActions } from '@/ui/keyboard/virtualKeyboardSlice'

declare global {
  /** The mean time that one action takes, in microseconds, measured over `count` actions. */
  var timeOfDispatch: (count: number) => number
}

globalThis.timeOfDispatch = count => {
  const start = performance.now()
  for (let number = 0; number < count; number += 1) virtualKeyboardActions.setShift(number % 2 === 0)
  return ((performance.now() - start) * 1000) / count
}

initStore({ reducer: rootReducer, server: apiClient })
// As for a signed-in customer: after each action the store is checked for changes.
dispatch(omniActions.changeParams({ events: [omniActionTypes.EVENT.STORE_CHANGE] }))
document.getElementById('page')?.append(document.createElement('hr'))
