/*
 * Checks against the live store when the memo gives way.
 */
import { expect, test } from 'vitest'
import { userActions } from '../session/appSlice'
import { createSelector } from './createSelector'
import { getState } from './store'

test('a selector keeps its result until an input changes, or the customer signs out', () => {
  const select = createSelector([({ app }) => app.userIsAuthorized], isSignedIn => ({ isSignedIn }))
  const first = select(getState())
  userActions.authorizeSuccess()
  const signedIn = getState()
  const second = select(signedIn)
  expect(second).not.toBe(first)
  // A copied tree with equal inputs keeps the result.
  expect(select({ ...signedIn })).toBe(second)
  userActions.userSignOut()
  // The same old tree is passed, so only the memo's clearing explains a new object.
  expect(select(signedIn)).not.toBe(second)
})
