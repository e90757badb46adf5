// Imported before the components, so that their own styles override these.
import '@/ui/tokens.css'
import '@/ui/base.css'

import { createRoot, type Root } from 'react-dom/client'
import { Provider } from 'react-redux'
import type { Middleware } from 'redux'
import { apiClient } from '@/core/api/apiClient'
import { buildTypes, globals } from '@/core/globals'
import type { RootState } from '@/core/store/state'
import { initStore } from '@/core/store/store'
import { routeRegistry } from '@/navigation/routeRegistry'
import { followKeyboard } from '@/platform/layers'
import { followLinks } from '@/platform/openLink'
import { RouterAdapterComponent } from '@/platform/routerAdapter'
import { ApplicationRoot } from '../ApplicationRoot'
import { rootReducer } from '../rootReducer'
import { preparePage } from '../router/LazyPage'
import { signInRoute } from '../routes/signIn'
import { inspector } from './inspector'
import { packageRecord } from './packageRecord'
import { plugPorts } from './plugPorts'

declare global {
  /** Defined by the first script of the HTML page. Tells the customer that the client can't start. */
  var showStartFailure: ((reason: unknown) => void) | undefined
  /** Set by the same script when it has told the customer that this browser can't run the client. */
  var isTooOld: true | undefined
}

/** Logs only the types of the actions, since their data may be secret. */
const actionLogger: Middleware<object, RootState> = () => next => action => {
  if (typeof action === 'object' && action !== null && 'type' in action) console.log(action.type)
  return next(action)
}

/** Draws the client. Returns the React root for callers that have to unmount it. */
export function bootstrapMain(): Root {
  const { buildType, deploy, logger } = globals
  const page = document.getElementById('application')
  if (!page) throw new Error('The page has no element "application"')
  document.title = packageRecord.description
  plugPorts()
  followKeyboard()
  followLinks()
  routeRegistry.register([signInRoute])
  // Loaded ahead. If the page's code were missing, React would suspend and wait 300 ms before showing the page.
  void preparePage(signInRoute.component)
  const store = initStore({
    reducer: rootReducer,
    server: apiClient,
    middleware: logger ? [actionLogger] : [],
    inspect: !deploy && buildType !== buildTypes.BUILD_TYPES.PRODUCTION && inspector,
  })
  const root = createRoot(page, {
    onUncaughtError(error) {
      console.error(error)
      globalThis.showStartFailure?.(error)
    },
  })
  root.render(
    <Provider store={store}>
      <RouterAdapterComponent>
        <ApplicationRoot />
      </RouterAdapterComponent>
    </Provider>,
  )
  return root
}
