import { localStore } from '../storage/localStore'
import { getState } from '../store/store'
import { omniGroups } from './omniActions'
import type { OmniState } from './omniConfig'
import { safeJson } from './secrets'

type Unsent = Pick<OmniState, 'unsent' | 'knownToBank'>

const currentCustomer = () => localStore.get('userId')

let kept: { readonly customer: unknown; readonly changes: Unsent } | undefined

/** The session ends by itself before the bank has all that the customer typed: the next one goes on with it. */
export function keepUnsent() {
  const { unsent, knownToBank } = getState().omni
  const changes = Object.entries(unsent).flatMap(([name, value]) => {
    const text = name.startsWith(omniGroups.COMMON) ? safeJson(value) : undefined
    return text === undefined || text === knownToBank[name] ? [] : [[name, JSON.parse(text)] as const]
  })
  kept = { customer: currentCustomer(), changes: { unsent: Object.fromEntries(changes), knownToBank } }
}

export function takeUnsent(): Unsent {
  const changes = kept?.customer === currentCustomer() ? kept?.changes : undefined
  kept = undefined
  return changes ?? { unsent: {}, knownToBank: {} }
}
