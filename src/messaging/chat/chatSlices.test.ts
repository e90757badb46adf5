/*
 * Follows the unread ids of the livetex state through a new id, a repeat, a second id and the
 * clearing, each step building on the one before.
 */
import { expect, test } from 'vitest'
import { getState } from '@/core/store/store'
import { livetexActions } from './chatSlices'

test('a message counts as unread once, until the chat is read', () => {
  const arrive = livetexActions.addUnreadMessage
  arrive('1')
  const known = getState().livetex
  arrive('1')
  expect(getState().livetex).toBe(known)
  arrive('2')
  expect(getState().livetex.unreadMessages).toEqual(['1', '2'])
  livetexActions.clearUnreadMessages()
  expect(getState().livetex.unreadMessages).toEqual([])
})
