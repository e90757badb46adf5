/*
 * Fetches a filtered list, then the full one, and checks that the second answer doesn't replace
 * the first in the shared slice.
 */
import { signInAtSandbox } from '@test/signedIn'
import { expect, test } from 'vitest'
import { getState } from '@/core/store/store'
import { fetchFpsBanks, fpsBanksSelector } from './fpsBanks'

test('each filter keeps its own list', async () => {
  await signInAtSandbox()
  await fetchFpsBanks('ME2MEPULLSender')
  await fetchFpsBanks()
  expect(fpsBanksSelector(getState(), 'ME2MEPULLSender')).toHaveLength(4)
  expect(fpsBanksSelector(getState())).toHaveLength(5)
})
