import { apiClient } from '@/core/api/apiClient'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import type { RootState } from '@/core/store/state'
import { getState } from '@/core/store/store'
import { localize } from '@/i18n/localize'
import { customUrlActions } from '@/navigation/deepLink/customUrlSlice'
import { openInAppBrowser } from '@/platform/device/systemBrowser'
import { popupService } from '@/platform/dialogs/popupService'
import { navigation } from '@/platform/navigation'

declare module '@/core/data/configs' {
  interface FpsPayConfig {
    /** With the places "{tokenIntentId}" and "{result}". */
    readonly returnUrlToSBPay?: string
    readonly agreementLinks?: readonly { readonly description?: string; readonly url?: string }[]
    /** How many seconds SBPay waits for the customer, and what she is told after them. */
    readonly docFillTimeout?: number
    readonly docFillTimeoutMsg?: string
  }
}

export const SUCCESS_STATUS = 'success'
export const FAILED_STATUS = 'failed'

export const selectFpsPayConfig = (state: RootState) => selectData(dataIds.CONFIGS)(state).fpsPay

const ended = new Set<string>()
let watch: { readonly tokenIntentId: string; readonly timer: ReturnType<typeof setInterval> } | undefined

export const hasEnded = (tokenIntentId: string): boolean => ended.has(tokenIntentId)

/** SBPay gets one answer to each intent. True for whoever comes first: he gives it. */
export function endIntent(tokenIntentId: string): boolean {
  if (ended.has(tokenIntentId)) return false
  ended.add(tokenIntentId)
  if (watch?.tokenIntentId === tokenIntentId) fpsPayTimer.restart(undefined)
  return true
}

interface WayBack {
  readonly returnUrlToSBPay?: string | undefined
  /** The client keeps its page. */
  readonly stays?: boolean
}

/** Hands the customer back to SBPay with the outcome; without a return address she stays where she is. */
export function goToFPSPayApp(status: typeof SUCCESS_STATUS | typeof FAILED_STATUS, token: string, way: WayBack = {}) {
  const address = way.returnUrlToSBPay || selectFpsPayConfig(getState())?.returnUrlToSBPay
  if (!address) return
  if (getState().app.userIsAuthorized && !way.stays) navigation.move('/main')
  openInAppBrowser(address.replace('{tokenIntentId}', encodeURIComponent(token)).replace('{result}', status))
}

export const requestCancelFpsPay = (tokenIntentId: string) =>
  void apiClient.post('v1/fps/pay/link/cancel', { data: { tokenIntentId } }).catch(() => undefined)

async function runOut(tokenIntentId: string) {
  if (!endIntent(tokenIntentId)) return
  requestCancelFpsPay(tokenIntentId)
  customUrlActions.clear()
  const text = selectFpsPayConfig(getState())?.docFillTimeoutMsg
  await popupService.showAlert({ title: localize('popup/message'), text })
  goToFPSPayApp(FAILED_STATUS, tokenIntentId)
}

export const fpsPayTimer = {
  /** Watches the time of this intent in place of the one before. A phone's timers sleep, so it asks the clock. */
  restart(tokenIntentId: string | undefined) {
    clearInterval(watch?.timer)
    watch = undefined
    if (!tokenIntentId || ended.has(tokenIntentId)) return
    const start = Date.now()
    const timer = setInterval(() => {
      const seconds = selectFpsPayConfig(getState())?.docFillTimeout
      if (seconds && Date.now() >= start + seconds * 1000) void runOut(tokenIntentId)
    }, 1000)
    watch = { tokenIntentId, timer }
  },
}
