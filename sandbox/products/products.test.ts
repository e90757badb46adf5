/*
 * Checks through the API that a hidden account stays out of the plain list and appears with
 * `showHidden`.
 */
import { customerAt } from '@test/atSandbox'
import { expect, test } from 'vitest'
import { createSandbox } from '../createSandbox'

test('hidden accounts are listed only on request', async () => {
  const { ask } = customerAt(createSandbox())
  // Matches a list that contains this account among others.
  const hidden = expect.arrayContaining([expect.objectContaining({ id: 'account-7718', isHidden: true })])
  expect((await ask('GET', 'v1/accounts')).list).not.toEqual(hidden)
  expect((await ask('GET', 'v1/accounts?showHidden=true')).list).toEqual(hidden)
})
