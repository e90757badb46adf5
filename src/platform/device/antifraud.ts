import type { Configs } from '@/core/data/configs'
import { nativePlugins, onDeviceReady } from './nativeBridge'
import { isNative } from './platform'

declare module '@/core/data/configs' {
  interface TarvikbankConfig {
    readonly sentrelEnable?: boolean
    readonly sentrelDomain?: string
    readonly sentrelCampaign?: string
  }
}

declare global {
  /** In a browser the outside service's script sets it. */
  var antifraudCollector: { getSession(): string } | undefined
}

let isStarted = false

function loadCollector(domain: string, campaign: string) {
  const script = document.createElement('script')
  script.src = '/antifraud-collector.js'
  script.dataset.domain = domain
  script.dataset.campaign = campaign
  document.head.append(script)
}

/** The outside service against fraud, if the bank's settings name one. */
export const antifraud = {
  /** Starts the service once, also if the client starts again after a sign-out. */
  start({ tarvikbankConfig = {} }: Configs) {
    const { sentrelEnable, sentrelDomain, sentrelCampaign } = tarvikbankConfig
    if (isStarted || sentrelEnable !== true || !sentrelDomain || !sentrelCampaign) return
    isStarted = true
    if (isNative()) {
      onDeviceReady(() => nativePlugins().webantifraud?.initSession?.(sentrelDomain, sentrelCampaign, '', false))
    } else loadCollector(sentrelDomain, sentrelCampaign)
  },

  /** Calls `take` with the id of the service's current session, or never if there is no service. */
  askSession(take: (session: string) => void) {
    const { webantifraud } = nativePlugins()
    if (webantifraud?.getSession) webantifraud.getSession(take)
    else if (globalThis.antifraudCollector) take(globalThis.antifraudCollector.getSession())
  },
}
