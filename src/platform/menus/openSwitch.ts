import { createReducer } from '@/core/store/createReducer'
import { dispatch } from '@/core/store/store'

export interface OpenState {
  readonly isOpen: boolean
}

const closed: OpenState = { isOpen: false }

/** A menu that is open or closed, changed by the actions <name>_OPEN, <name>_CLOSE and <name>_TOGGLE. */
export function openSwitch(name: string) {
  const types = { TOGGLE: `${name}_TOGGLE`, OPEN: `${name}_OPEN`, CLOSE: `${name}_CLOSE` }
  return {
    reducer: createReducer(closed, types, {
      TOGGLE: ({ isOpen }) => ({ isOpen: !isOpen }),
      OPEN: () => ({ isOpen: true }),
      CLOSE: () => closed,
    }),
    open: () => dispatch({ type: types.OPEN }),
    close: () => dispatch({ type: types.CLOSE }),
    toggle: () => dispatch({ type: types.TOGGLE }),
  }
}
