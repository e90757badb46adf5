/*
 * Remembers the server address in serverUrl and derives the API path from it. getServerUrl takes a
 * given or typed address, tries it with checkStend and, on failure, repeats it or asks for
 * another. Outside deployed builds getApiPath reads serverUrl at each call, so a path built before
 * the choice is finished still uses the earlier server.
 */
import { localizeText } from '@/i18n/translate'
import { buildTypes, globals } from '../globals'
import { ports } from '../ports'
import { localStore } from '../storage/localStore'
import { appVersionGate } from './appVersionGate'
import { exchange } from './exchange'
import { serverUnavailableText } from './serverUnavailable'

const typedAddressKey = 'lastUserSelectedPath'
const addressRule = /^https?:\/\/[\w.:-]*\/$/

export const defaultServerUrl = globals.defaultServerUrl
let serverUrl = defaultServerUrl

/** Where the paths of the bank's server begin. */
export function getApiPath(): string {
  if (globals.deploy) return `${location.origin}/api/`
  return serverUrl ? `${serverUrl.replace(/\/$/, '')}/api/` : 'api/'
}

/** Rejects when the server gives no answer; any answer will do. */
export async function checkStend(address: string): Promise<unknown> {
  const response = await exchange(`${address}api/v1/auth/tokens`, {
    headers: { 'UI-Version': appVersionGate.productNameVer },
    timeout: 15_000,
  })
  // A rejection here makes checkStend reject too, and getServerUrl then treats the server as
  // unreachable.
  await appVersionGate.checkAcceptable(response)
  return response.isJson ? response.body : response
}

async function askAddress(): Promise<string> {
  let text = localizeText('app/askStend/default', serverUrl, serverUrl)
  for (;;) {
    const typed = localStore.get(typedAddressKey)
    const value = typeof typed === 'string' ? typed : ''
    let address: string | null
    try {
      address = await ports.nativeDialogs.showPrompt({ title: globals.productName, text, value })
    } catch {
      address = null
    }
    if (!address) return serverUrl
    // Stored before the form is checked, so the next prompt shows a mistyped address for
    // correction.
    localStore.set(typedAddressKey, address)
    if (addressRule.test(address)) return address
    text = localizeText('app/askStend/wrong', serverUrl)
  }
}

const askToRetry = () =>
  ports.nativeDialogs.showConfirm({
    title: localizeText('app/badStend/title'),
    text: serverUnavailableText('app/badStend/msg'),
    confirm: localizeText('app/badStend/yes'),
    cancel: localizeText('app/badStend/no'),
  })

/** Decides which server the client talks to. Only builds for tests let the user choose. */
export async function getServerUrl(address?: string): Promise<string> {
  if (globals.standType === buildTypes.STAND_TYPES.PRODUCTION) return serverUrl
  let candidate = address ?? (await askAddress())
  for (;;) {
    const isReachable = await checkStend(candidate).then(
      () => true,
      () => false,
    )
    const retry = isReachable ? null : askToRetry()
    // Without dialogs on the device the user can't name another server.
    if (!retry) break
    const failed = candidate
    // Confirming tries the same address again; a rejected dialog asks for another one.
    candidate = await retry.then(() => failed, askAddress)
  }
  // Set only after the loop, so getApiPath keeps the earlier server while candidates are tried.
  serverUrl = candidate
  return candidate
}
