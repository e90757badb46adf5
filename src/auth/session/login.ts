import { apiClient } from '@/core/api/apiClient'
import { globals } from '@/core/globals'
import { getSRPAuthData } from '@/core/srp/authData'
import { loginTypes, longestAnswer } from '@/core/srp/preLogin'
import { timeout } from '@/core/utils/timing/async'
import { device } from '@/platform/device/device'
import { nativePlugins } from '@/platform/device/nativeBridge'

/** What the customer signs in with. Other fields are sent unchanged. */
export interface LoginValues {
  readonly username?: string
  readonly password?: string
  /** The PIN itself. Like the other secrets it is never sent, only a proof of it. */
  readonly newPinHash?: string
  /** The secret behind the biometric sensor. */
  readonly newTouchIdHash?: string
  readonly deviceId?: string
  readonly [field: string]: unknown
}

export interface LoginAnswer {
  /** Present when the customer is signed in. */
  readonly userId?: string
  readonly authToken?: string
  readonly authKey?: string
  readonly firstSuccessfulLogin?: boolean
  readonly notifications?: readonly string[]
  readonly messages?: readonly string[] | null
  readonly userLocked?: boolean
  /**
   * Sent with a refused PIN or biometric secret. Dropped: the bank has deleted it. Blocked: the bank does not accept it
   * now.
   */
  readonly pinInfo?: { readonly pinDropped?: boolean; readonly pinBlocked?: boolean }
  readonly touchIdInfo?: { readonly touchIdDropped?: boolean; readonly touchIdBlocked?: boolean }
  /** The server asks for a further step first. */
  readonly confirm?: { readonly confirmType: string; readonly confirmToken: string } | null
}

const positionLimit = 3000
const noPosition = { latitude: null, longitude: null, geoDesc: 'False' }

/** The browser may first ask the customer for permission, so the sign-in waits only for a limited time. */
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

/** Sends a sign-in. Secrets among the values are not sent: the server gets a proof of them. */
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
