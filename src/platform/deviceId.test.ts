import { beforeAll, describe, expect, it, vi } from 'vitest'
import { dataIds } from '@/core/data/dataIds'
import { updateData } from '@/core/data/fetchData'
import { localStore } from '@/core/storage/localStore'
import { device } from './device/device'
import { getDeviceId, hashedId } from './deviceId'

const generateBy = (identGenType: string) => updateData(dataIds.CONFIGS, { userConfig: { identGenType } })

it('is not known before the device is', () => {
  expect(getDeviceId).toThrow('Device:: not initialized')
})

it.each([
  ['abc', '5b4742a7-217f-49fe-8956-266b1fb18275'],
  ['  abc ', '5b4742a7-217f-49fe-8956-266b1fb18275'],
  [' ', '00000000-0000-4000-8000-000000000000'],
])('hashes "%s" as the bank knows it', (text, id) => {
  expect(hashedId(text)).toBe(id)
})

describe('the identifier of a browser', () => {
  beforeAll(() => device.init())

  it('is random and kept, even where storage is full', () => {
    const first = getDeviceId()
    expect(localStore.get('deviceId')).toBe(first)
    localStorage.clear()
    vi.spyOn(Storage.prototype, 'setItem').mockImplementation(() => {
      throw new DOMException('full', 'QuotaExceededError')
    })
    expect(getDeviceId()).toBe(getDeviceId())
  })

  it('follows the browser, or the login in any case of letters', () => {
    generateBy('browser_based')
    const ofBrowser = getDeviceId()
    expect(ofBrowser).toMatch(/^[\da-f]{8}-[\da-f]{4}-4[\da-f]{3}-[89ab][\da-f]{3}-[\da-f]{12}$/)
    generateBy('login_based')
    expect(getDeviceId()).toBe(ofBrowser)
    localStore.set('userLogin', 'Anna')
    const ofAnna = getDeviceId()
    updateData(dataIds.USER, { login: 'ANNA' })
    expect(getDeviceId()).toBe(ofAnna)
    expect(ofAnna).not.toBe(ofBrowser)
    expect(localStore.get('deviceId')).toBe(ofAnna)
  })
})

it('is the phone’s own in the application', () => {
  vi.stubGlobal('nativeBridge', { isReady: true, plugins: { device: { id: 'PHONE-1' } } })
  expect(getDeviceId()).toBe('PHONE-1')
  expect(localStore.keyExists('deviceId')).toBe(false)
})
