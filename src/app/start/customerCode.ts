import { omniChannel } from '@/core/omni/omniChannel'
import { omniStateSync } from '@/core/omni/omniStateSync'
import { appStore } from '@/core/store/store'
import { routeRegistry } from '@/navigation/routeRegistry'
import { preparePage } from '../router/LazyPage'
import { routeTable } from '../routes/table'
import { fetchFrame } from '../shell/PageLayout'

// The second download: what the sign-in page does without and every other page counts on. See `laterCode.ts`.

export function install() {
  routeRegistry.register(routeTable)
  omniChannel.init()
  omniStateSync(appStore)
}

export { omniSync } from '@/core/omni/omniSync'

export const prepareMainPage = () =>
  Promise.all([fetchFrame(), preparePage(routeRegistry.routeConfigs['/main']?.component)])
