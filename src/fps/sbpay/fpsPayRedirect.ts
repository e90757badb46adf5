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
    /** How many seconds SBPay waits for the customer. After them `docFillTimeoutMsg` is shown. */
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

/** Returns true only at the first call for an intent, whose caller then answers SBPay: it gets only one answer. */
export function endIntent(tokenIntentId: string): boolean {
  if (ended.has(tokenIntentId)) return false
  ended.add(tokenIntentId)
  if (watch?.tokenIntentId === tokenIntentId) fpsPayTimer.restart(undefined)
  return true
}

interface WayBack {
  readonly returnUrlToSBPay?: string | undefined
  /** The client stays on its page. */
  readonly stays?: boolean
}

/** Returns the customer to SBPay with the outcome. Without a return address nothing happens. */
export function goToFPSPayApp(status: typeof SUCCESS_STATUS | typeof FAILED_STATUS, token: string, way: WayBack = {}) {
  const address = way.returnUrlToSBPay || selectFpsPayConfig(getState())?.returnUrlToSBPay
  if (!address) return
  if (getState().app.userIsAuthorized && !way.stays) navigation.move('/main')
  openInAppBrowser(address.replace('{tokenIntentId}', encodeURIComponent(token)).replace('{result}', status))
}

export const requestCancelFpsPay = (tokenIntentId: string) =>
  void apiClient.post('v1/fps/pay/link/cancel', { data: { tokenIntentId } }).catch(() => undefined)

async function expire(tokenIntentId: string) {
  if (!endIntent(tokenIntentId)) return
  requestCancelFpsPay(tokenIntentId)
  customUrlActions.clear()
  const text = selectFpsPayConfig(getState())?.docFillTimeoutMsg
  await popupService.showAlert({ title: localize('popup/message'), text })
  goToFPSPayApp(FAILED_STATUS, tokenIntentId)
}

export const fpsPayTimer = {
  /** Watches the time limit of this intent instead of the last one, by the clock, since a phone's timers may pause. */
  restart(tokenIntentId: string | undefined) {
    clearInterval(watch?.timer)
    watch = undefined
    if (!tokenIntentId || ended.has(tokenIntentId)) return
    const start = Date.now()
    const timer = setInterval(() => {
      const seconds = selectFpsPayConfig(getState())?.docFillTimeout
      if (seconds && Date.now() >= start + seconds * 1000) void expire(tokenIntentId)
    }, 1000)
    watch = { tokenIntentId, timer }
  },
}
