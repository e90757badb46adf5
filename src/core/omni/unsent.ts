import { localStore } from '../storage/localStore'
import { getState } from '../store/store'
import { omniGroups } from './omniActions'
import type { OmniState } from './omniConfig'
import { safeJson } from './secrets'

type Unsent = Pick<OmniState, 'state' | 'data'>

const currentCustomer = () => localStore.get('userId')

let kept: { readonly customer: unknown; readonly changes: Unsent } | undefined

/** The session ends by itself, and the bank hasn't got all that the customer typed: his next session goes on with it. */
export function keepUnsent() {
  const { state, data } = getState().omni
  const changes = Object.entries(state).flatMap(([name, value]) => {
    const text = name.startsWith(omniGroups.COMMON) ? safeJson(value) : undefined
    return text === undefined || text === data[name] ? [] : [[name, JSON.parse(text)] as const]
  })
  kept = { customer: currentCustomer(), changes: { state: Object.fromEntries(changes), data } }
}

export function takeUnsent(): Unsent {
  const changes = kept?.customer === currentCustomer() ? kept?.changes : undefined
  kept = undefined
  return changes ?? { state: {}, data: {} }
}
