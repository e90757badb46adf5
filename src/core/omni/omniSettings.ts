import { dataIds } from '../data/dataIds'
import { selectData } from '../data/dataSlice'
import { getState } from '../store/store'
import { omniActionTypes } from './omniActions'

declare module '../data/configs' {
  interface Configs {
    readonly omni?: {
      readonly useServerSentEvents?: boolean
      /** Seconds. */
      readonly dataSynchronizationInterval?: number
      readonly dataSynchronizationType?: readonly string[]
      readonly syncSessionType?: string
    }
  }
}

const { STORE_CHANGE, CLICK, KEY_PRESS, FIELD_BLUR } = omniActionTypes.EVENT
const events: Readonly<Record<string, string>> = {
  STORECHANGE: STORE_CHANGE,
  CLICK,
  KEYPRESS: KEY_PRESS,
  FIELDBLUR: FIELD_BLUR,
}

const settings = () => selectData(dataIds.CONFIGS)(getState()).omni ?? {}

/** When and how often the bank wants to hear of changes. */
export function syncParams() {
  const { dataSynchronizationInterval = 0, dataSynchronizationType, useServerSentEvents = false } = settings()
  const types = Array.isArray(dataSynchronizationType) ? dataSynchronizationType : []
  return {
    timeout: dataSynchronizationInterval * 1000,
    events: types.map(type => events[String(type).toUpperCase()] ?? String(type)),
    useServerSentEvents,
  }
}

/** What happens at the sign-in when the last session ended on another page; any other word asks the customer. */
export const lastPageRule = (): string => (settings().syncSessionType ?? 'ABORT').toUpperCase()
