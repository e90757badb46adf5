import { apiClient } from '@/core/api/apiClient'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { getState } from '@/core/store/store'
import { localize } from '@/i18n/localize'
import { popupService } from '@/platform/dialogs/popupService'

declare module '@/core/data/configs' {
  interface FpsConfig {
    /** The bank locks out those who try one number after another. */
    readonly bruteforceProtectionEnabled?: boolean
  }
}

interface Lock {
  readonly result?: boolean
  readonly messages?: readonly string[]
}

async function askBank(): Promise<boolean> {
  const { result, messages } = await apiClient
    .get<Lock>('v1/transfers/fps/serviceLocked')
    .catch((): Lock => ({ result: true }))
  const text = messages?.[0] ?? localize('payments/fps/lockUnknown')
  if (result) void popupService.showAlert({ title: localize('popup/message'), text })
  return result === true
}

let asked: Promise<boolean> | undefined

/** Tells the customer of a lock, once for several taps. A failed request counts as a lock. */
export async function isFpsServiceLocked(): Promise<boolean> {
  if (!selectData(dataIds.CONFIGS)(getState()).fps?.bruteforceProtectionEnabled) return false
  asked ??= askBank().finally(() => {
    asked = undefined
  })
  return asked
}

let isLetIn = false

/** Asks before the page opens, which then doesn't ask again. */
export async function isFpsEntranceLocked(): Promise<boolean> {
  isLetIn = !(await isFpsServiceLocked())
  return !isLetIn
}

/** What the page asks when it has opened, by whatever way. */
export async function isFpsPageLocked(): Promise<boolean> {
  const wasLetIn = isLetIn
  isLetIn = false
  return !wasLetIn && isFpsServiceLocked()
}
