import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { getState } from '@/core/store/store'
import { timeout } from '@/core/utils/timing/async'
import { openInAppBrowser } from '@/platform/device/systemBrowser'
import { AppLoader } from '@/platform/loader/appLoader'
import { navigation } from '@/platform/navigation'

declare module '@/core/data/configs' {
  interface Configs {
    readonly fpsSubscription?: FpsSubscriptionConfig
  }
  interface FpsSubscriptionConfig {
    /** Seconds before the customer is led back to the shop. */
    readonly tspReturnTimeout?: number
  }
}

/** Opens the shop that has sent the customer here, and moves the client to its main page. */
export async function returnToTSP(redirectUrl: string | undefined): Promise<void> {
  const seconds = selectData(dataIds.CONFIGS)(getState()).fpsSubscription?.tspReturnTimeout ?? 0
  AppLoader.showPageLoader()
  await timeout(seconds * 1000)
  if (redirectUrl) openInAppBrowser(redirectUrl)
  navigation.move('/main')
  void AppLoader.hidePageLoader()
}
