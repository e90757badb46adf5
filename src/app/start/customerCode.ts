/*
 * Connects the parts that pages behind the sign-in rely on, and offers loaders for the main page's
 * code and the signing dialog. `install` has to run before `prepareMainPage`, which looks up its
 * component among the registered routes.
 */
import { apiClient } from '@/core/api/apiClient'
import { rsaEncrypt } from '@/core/crypto/rsa'
import { omniChannel } from '@/core/omni/omniChannel'
import { omniStateSync } from '@/core/omni/omniStateSync'
import { appStore } from '@/core/store/store'
import { keepVisitFormsOverReload } from '@/forms/state/visitForms'
import { routeRegistry } from '@/navigation/routeRegistry'
import { copyAccountsUngrouped } from '@/platform/copiedAccounts'
import { ignoreHalvesOfDoubleClicks } from '@/platform/doubleClicks'
import { focusWhatIsPressed } from '@/platform/pressedFocus'
import { preparePage } from '../router/LazyPage'
import { routeTable } from '../routes/table'
import { fetchFrame } from '../shell/PageLayout'
import { shareDrafts } from './drafts'

// The second download: the code that all pages except the sign-in page need. See `laterCode.ts`.

export function install() {
  apiClient.encryptLinksWith(rsaEncrypt)
  // `bootstrapMain` registers just the sign-in route, so the other pages become known here.
  routeRegistry.register(routeTable)
  shareDrafts()
  omniChannel.init()
  omniStateSync(appStore)
  keepVisitFormsOverReload()
  focusWhatIsPressed()
  ignoreHalvesOfDoubleClicks()
  copyAccountsUngrouped()
}

export { omniSync } from '@/core/omni/omniSync'

/**
 * If "/main" isn't registered yet, the optional chaining passes undefined on instead of throwing
 * here.
 */
export const prepareMainPage = () =>
  Promise.all([fetchFrame(), preparePage(routeRegistry.routeConfigs['/main']?.component)])

export const loadSigningDialog = () => import('../windows/SigningDialog').then(module => module.SigningDialog)
