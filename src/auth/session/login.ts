import { apiClient } from '@/core/api/apiClient'
import { globals } from '@/core/globals'
import { getSRPAuthData } from '@/core/srp/authData'
import { loginTypes, longestAnswer } from '@/core/srp/preLogin'
import { localStore } from '@/core/storage/localStore'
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
/** How long a sign-in waits for a position where the browser may be asking the customer whether to give it. */
const questionLimit = 500
const positionKey = 'hasGivenPosition'
const noPosition = { latitude: null, longitude: null, geoDesc: 'False' }

async function requestPosition() {
  const options = { enableHighAccuracy: false, maximumAge: 50_000, timeout: positionLimit }
  const position = await device.getGeolocationData(options)
  if (position.latitude !== null) localStore.set(positionKey, true)
  return position
}

/** A phone's shell has asked for the permission before. What comes too late counts for the next sign-in. */
function findPosition() {
  const longest = device.isNative() || localStore.keyExists(positionKey) ? positionLimit : questionLimit
  // A permission may run out, and the browser asks again. Each position that comes sets the mark anew.
  localStore.remove(positionKey)
  return Promise.race([requestPosition(), timeout(longest).then(() => noPosition)])
}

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
