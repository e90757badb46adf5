import { rootReducer } from '@/app/rootReducer'
import { apiClient } from '@/core/api/apiClient'
import { initStore } from '@/core/store/store'
import { virtualKeyboardActions } from '@/ui/keyboard/virtualKeyboardSlice'

declare global {
  /** The microseconds that one action takes, the mean of as many as are wanted. */
  var timeOfDispatch: (count: number) => number
}

globalThis.timeOfDispatch = count => {
  const start = performance.now()
  for (let number = 0; number < count; number += 1) virtualKeyboardActions.setShift(number % 2 === 0)
  return ((performance.now() - start) * 1000) / count
}

initStore({ reducer: rootReducer, server: apiClient })
document.getElementById('page')?.append(document.createElement('hr'))
