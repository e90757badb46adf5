/*
 * Runs `pushCodes` against the sandbox bank: first with only another phone registered, then with
 * this one registered too and the change confirmed by a code.
 */
import { customerAt } from '@test/atSandbox'
import { signInAtSandbox } from '@test/signedIn'
import { expect, test, vi } from 'vitest'
import { confirmSteps } from '@/confirmation/flow/confirmSteps'
import { ports } from '@/core/ports'
import { getState } from '@/core/store/store'
import { pushCodes } from './pushCodes'

test('the codes go to one phone at most, and only to one that the bank knows', async () => {
  const { ask } = customerAt(await signInAtSandbox())
  const register = (deviceId: string) => ask('POST', 'v1/pushNotifications', { deviceId, pushId: 'push' })
  const other = await register('other')
  // The request alone only returns a confirmation; the other phone becomes master once the code is
  // validated.
  const { confirm } = await ask('POST', `v1/pushNotifications/${other.id}/master`, { value: true })
  await ask('POST', 'v1/confirm/validate', { ...confirm, value: '1234' })

  await Promise.all([pushCodes.getIsMaster(), pushCodes.checkActivation()])
  // `isMaster` is null, not false, because `needId` finds no registration of this phone and
  // rejects; `isActivated` is true thanks to the other phone.
  expect(getState().pushNotifications).toEqual({ isFetching: false, isMaster: null, isActivated: true })
  await pushCodes.setIsMaster(true)
  expect(getState().popup.text).toMatchObject({ key: 'user/pushNotifications/set/error' })

  // `needId` remembers only an id it has found, so the next call reads the list again and
  // succeeds.
  await register(ports.getDeviceId())
  // Not awaited yet, as it settles only after the confirmation below.
  const changed = pushCodes.setIsMaster(true)
  const { params, response } = await vi.waitUntil(
    () => getState().confirmation.visible && getState().confirmation,
    30_000,
  )
  confirmSteps.confirmSms({ confirmToken: response?.confirm?.confirmToken, value: '1234' }, params)
  await changed
  expect(getState().pushNotifications.isMaster).toBe(true)
  expect((await ask('GET', 'v1/pushNotifications')).list).toMatchObject([{ isMaster: false }, { isMaster: true }])
})
