import { globals } from '../globals'
import { operationKeys } from '../serverValues'
import { commonIds } from './omniConfig'

/** Each minor version has values of its own: another one may not understand them. */
export const keyPrefix = ({ packageName, version }: { readonly packageName: string; readonly version: string }) =>
  `${packageName.replace('quintaro-retail-', '')}-${version.split('.').slice(0, 2).join('.')}-`

const prefix = keyPrefix(globals)

/** The bank's own names are the same for all clients. */
export const toKey = (name: string): string => (name.includes('server:') ? name : prefix + name)
export const toName = (key: string): string => (key.startsWith(prefix) ? key.slice(prefix.length) : key)

/** What the client wants to hear of. */
export const watchedKeys = (): readonly string[] =>
  [
    'server:session:close',
    'server:useractions',
    'server:accounts',
    'server:cards',
    'server:credits',
    'server:deposits',
    'server:cashoff',
    'server:clientInfo',
    'server:brokerageAccount',
    'server:autoPayment',
    'server:notClientBecameClient',
    operationKeys.BANK_SERVICE_FAILURE,
    operationKeys.BANK_SERVICE_SUCCESS,
    operationKeys.CONTINUE,
    operationKeys.FPS_SUBSCRIPTION_CONTINUE,
    ...commonIds(),
  ].map(toKey)
