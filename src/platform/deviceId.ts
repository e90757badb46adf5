import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { localStore } from '@/core/storage/localStore'
import { getState } from '@/core/store/store'
import { idSequence } from '@/core/utils/idSequence'
import { getDescendantProp } from '@/core/utils/values'
import { device } from './device/device'
import { nativePlugins } from './device/nativeBridge'
import { browserInfo } from './device/userAgent'

const storageKey = 'deviceId'
const emptyId = '00000000-0000-4000-8000-000000000000'

/** How many hexadecimal digits a value has; an exact power of 16 counts one less. */
function countDigits(value: number): number {
  let count = 1
  for (let rest = value; rest > 16; rest /= 16) count += 1
  return count
}

/**
 * Computed in floating point and rounded at each step. The result must not change: the bank recognises its customers'
 * browsers by it.
 */
function hashPart(text: string, multiplier: number, digits: number): string {
  let value = 1
  let position = 1
  for (let step = 1; step < text.length || countDigits(value) < digits; step++) {
    if (position >= text.length) position = 0
    value *= (text.charCodeAt(position) + position * text.length) * multiplier
    while (Number.isInteger(value / 10)) value /= 10
    while (countDigits(value) > digits) value = Math.floor(value / 10)
    position += 1
  }
  return value.toString(16)
}

/** Turns a text into a UUID, always the same one for the same text. */
export function hashedId(source: string): string {
  const text = source.trim()
  if (!text) return emptyId
  const middle = hashPart(text, 1308, 11)
  const variant = (Number.parseInt(middle.charAt(7), 16) & 3) + 8
  return [
    hashPart(text, 246, 8),
    middle.slice(0, 4),
    `4${middle.slice(4, 7)}`,
    variant.toString(16) + middle.slice(8),
    hashPart(text, 3450, 12),
  ].join('-')
}

const browserText = () => `${navigator.language ?? ''}${browserInfo.osname}${browserInfo.name}`

function currentLogin(): string {
  const login = getDescendantProp('login', selectData(dataIds.USER)(getState())) || localStore.get('userLogin')
  return typeof login === 'string' ? login.toLowerCase() : ''
}

/** The last text and its identifier. */
let hashed: { readonly text: string; readonly id: string } | undefined
/** Used until the page is closed if storage can't keep it. */
let randomId: string | undefined

function rememberedHash(text: string): string {
  if (hashed?.text !== text) hashed = { text, id: hashedId(text) }
  localStore.set(storageKey, hashed.id)
  return hashed.id
}

function storedId(): string {
  const stored = localStore.get(storageKey)
  if (typeof stored === 'string' && stored) return stored
  randomId ??= idSequence.next()
  localStore.set(storageKey, randomId)
  return randomId
}

/** The id by which the bank recognises this phone or browser. */
export function getDeviceId(): string {
  device.checkInitialize()
  if (device.isNative()) return nativePlugins().device?.id ?? ''
  switch (getDescendantProp('userConfig.identGenType', selectData(dataIds.CONFIGS)(getState()))) {
    case 'login_based':
      return rememberedHash(browserText() + currentLogin())
    case 'browser_based':
      return rememberedHash(browserText())
    default:
      return storedId()
  }
}
