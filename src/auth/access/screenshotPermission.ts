/*
 * Reads the screenshot permission from the bank's list and sets it on the phone. The page and the
 * phone use the same selector, so they can't disagree about what the list means.
 */
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { fetchData } from '@/core/data/fetchData'
import { sameCustomer } from '@/core/store/reset'
import type { RootState } from '@/core/store/state'
import { getState } from '@/core/store/store'
import { device } from '@/platform/device/device'

declare module '@/core/data/dataSlice' {
  interface DataRecords {
    readonly PERMISSIONS: readonly { readonly apiKey: string; readonly allow?: boolean }[]
  }
}

/**
 * A missing record, or one without allow, counts as forbidden.
 */
export const allowsScreenshots = (state: RootState): boolean =>
  selectData(dataIds.PERMISSIONS)(state).some(({ apiKey, allow }) => apiKey === 'screenShot' && allow)

/** Applies the customer's choice on the phone. */
export async function applyScreenshotPermission(): Promise<void> {
  if (!device.isNative()) return
  // Taken before the wait, so that a fetch which ends after another customer has signed in does
  // not set the earlier customer's choice.
  const isSameCustomer = sameCustomer()
  await fetchData([dataIds.PERMISSIONS])
  if (isSameCustomer()) await device.setScreenshotPermission(allowsScreenshots(getState()))
}
