import { apiClient } from '@/core/api/apiClient'
import { globals } from '@/core/globals'
import { getSRPAuthData } from '@/core/srp/authData'
import { loginTypes, longestAnswer } from '@/core/srp/preLogin'
import { timeout } from '@/core/utils/timing/async'
import { device } from '@/platform/device/device'
import { nativePlugins } from '@/platform/device/nativeBridge'

/** What the customer signs in with. Other fields go to the server as they are. */
export interface LoginValues {
  readonly username?: string
  readonly password?: string
  /** The PIN itself; like the other secrets it is only proven, never sent. */
  readonly newPinHash?: string
  /** The secret behind the biometric sensor. */
  readonly newTouchIdHash?: string
  readonly deviceId?: string
  readonly [field: string]: unknown
}

export interface LoginAnswer {
  /** Present once the customer is in. */
  readonly userId?: string
  readonly authToken?: string
  readonly authKey?: string
  readonly firstSuccessfulLogin?: boolean
  readonly notifications?: readonly string[]
  readonly messages?: readonly string[] | null
  readonly userLocked?: boolean
  /** With a refused PIN or biometric secret: the bank knows it no more, or takes it no more for now. */
  readonly pinInfo?: { readonly pinDropped?: boolean; readonly pinBlocked?: boolean }
  readonly touchIdInfo?: { readonly touchIdDropped?: boolean; readonly touchIdBlocked?: boolean }
  /** The server asks for a further step first. */
  readonly confirm?: { readonly confirmType: string; readonly confirmToken: string } | null
}

const positionLimit = 3000
const noPosition = { latitude: null, longitude: null, geoDesc: 'False' }

/** Browsers ask the customer first, and he may take his time: the sign-in does not wait for that. */
const findPosition = () =>
  Promise.race([
    device.getGeolocationData({ enableHighAccuracy: false, maximumAge: 50_000, timeout: positionLimit }),
    timeout(positionLimit).then(() => noPosition),
  ])

function deviceFields() {
  const system = {
    typeMobileOS: device.getOSName().toLowerCase(),
    versionOS: String(device.getVersion({ textFormat: true })),
  }
  if (!device.isNative()) return system
  return { versionMobiApp: globals.version, modelDevice: device.getDeviceModelName(), ...system }
}

function typeOf({ newPinHash, newTouchIdHash }: LoginValues) {
  if (newPinHash) return loginTypes.LOGIN_TYPE_PIN
  return newTouchIdHash ? loginTypes.LOGIN_TYPE_TOUCH : loginTypes.LOGIN_TYPE_PASSWORD
}

/** Sends a sign-in. A secret among the values stays here: the server gets the proof of it. */
export async function sendLogin(values: LoginValues): Promise<LoginAnswer> {
  const { password, newPinHash, newTouchIdHash, ...others } = values
  const secret = password || newPinHash || newTouchIdHash
  const send = async (data: object) =>
    (await apiClient.post<LoginAnswer | null>('v1/auth/login', { data, timeout: longestAnswer })) ?? {}
  if (!secret) return send({ ...others, ...deviceFields() })

  const type = typeOf(values)
  const login = values.username ?? values.deviceId ?? ''
  const [proofs, position] = await Promise.all([getSRPAuthData({ login, password: secret }, type), findPosition()])
  const { imei = null, imsi = null } = nativePlugins().deviceIdentifiers ?? {}
  return send({ ...others, ...deviceFields(), ...proofs, ...position, type, imei, imsi, mac: device.getMacAddress() })
}
