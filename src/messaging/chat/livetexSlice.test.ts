/*
 * Dispatches plain action records and reads the unread ids back from the store after them.
 */
import { expect, test } from 'vitest'
import { dispatch, getState } from '@/core/store/store'
import { livetexActionTypes as types } from './livetexSlice'

test('a message counts as unread once, until the chat is read', () => {
  const arrive = (messageId: string) => dispatch({ type: types.ADD_UNREAD_MESSAGE, messageId })
  arrive('1')
  const known = getState().livetex
  arrive('1')
  // Compares identity: a repeated id has to leave the very same state object.
  expect(getState().livetex).toBe(known)
  arrive('2')
  expect(getState().livetex.unreadMessages).toEqual(['1', '2'])
  dispatch({ type: types.CLEAR_UNREAD_MESSAGES })
  expect(getState().livetex.unreadMessages).toEqual([])
})
