import { sha1 } from '@noble/hashes/legacy.js'
import { bytesToHex } from '@noble/hashes/utils.js'
import { bytesToBase64 } from '../crypto/base64'
import { ports } from '../ports'
import { type LoginType, loginTypes, preLogin } from './preLogin'
import { SrpClient } from './srpClient'
import { srpGroups } from './srpGroups'
import { toUtf8, toWindows1251 } from './textBytes'

interface Credentials {
  /** The login, or this device's id for a PIN and a biometric secret. */
  readonly login: string
  readonly password?: string | undefined
  readonly newPassword?: string | undefined
}

/** What a request sends instead of the passwords. */
export interface SrpAuthData {
  readonly preLoginId: string
  readonly authData?: {
    readonly passwordData: string
    readonly extPasswordData: string
    readonly passwordDataExt: string
    readonly extPasswordDataExt: string
    readonly passwordDataSHA: string
    readonly passwordDataSHASalt: string
  }
  readonly newPasswordHash?: string
}

/** The password of older accounts is a digest of the one that the customer types. */
export const derivedPassword = (password: string, clientSalt: Uint8Array): string =>
  bytesToHex(sha1(toUtf8(bytesToBase64(sha1(toWindows1251(password))) + bytesToHex(clientSalt).toUpperCase())))

/** Proves the current password, and turns a new one into the value that the server stores. */
export async function getSRPAuthData(
  { login, password, newPassword }: Credentials,
  type: LoginType = loginTypes.LOGIN_TYPE_PASSWORD,
): Promise<SrpAuthData> {
  // Throws on characters outside Windows-1251: nobody could sign in again with such a new password.
  toWindows1251((password ?? '') + (newPassword ?? ''))
  const exchange = await preLogin({ username: login }, type)
  const { userHash, clientSalt, preLoginId } = exchange
  const large = new SrpClient(srpGroups.large, exchange)
  const newPasswordHash = newPassword && bytesToBase64(large.makeAuthorizationDataX(userHash, newPassword))
  if (!password) return { preLoginId, ...(newPasswordHash && { newPasswordHash }) }

  const short = new SrpClient(srpGroups.short, exchange)
  const passwordData = bytesToBase64(short.makeAuthorizationData(userHash, password))
  return {
    preLoginId,
    authData: {
      passwordData,
      extPasswordData: bytesToBase64(short.getAbytes()),
      passwordDataExt: bytesToBase64(large.makeAuthorizationData(userHash, password)),
      extPasswordDataExt: bytesToBase64(large.getAbytes()),
      passwordDataSHA: passwordData,
      passwordDataSHASalt: bytesToBase64(short.makeAuthorizationData(userHash, derivedPassword(password, clientSalt))),
    },
    ...(newPasswordHash && { newPasswordHash }),
  }
}

/** The value that the server stores for a PIN or a biometric secret of this device. */
export async function getSRPPinTouchData(secret: string, type: LoginType): Promise<string> {
  const exchange = await preLogin({ deviceId: ports.getDeviceId() }, type)
  const client = new SrpClient(srpGroups.large, exchange)
  return bytesToBase64(client.makeAuthorizationDataX(exchange.userHash, secret))
}
