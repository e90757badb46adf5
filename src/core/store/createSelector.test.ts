import { expect, test } from 'vitest'
import { userActionTypes } from '../session/appSlice'
import { createSelector } from './createSelector'
import { dispatch, getState } from './store'

test('a selector keeps its result until an input changes, or the customer leaves', () => {
  const select = createSelector([({ app }) => app.userIsAuthorized], isSignedIn => ({ isSignedIn }))
  const first = select(getState())
  dispatch({ type: userActionTypes.AUTHORIZE_SUCCESS })
  const signedIn = getState()
  const second = select(signedIn)
  expect(second).not.toBe(first)
  expect(select({ ...signedIn })).toBe(second)
  dispatch({ type: userActionTypes.USER_SIGN_OUT })
  expect(select(signedIn)).not.toBe(second)
})
