import { getState } from '@/core/store/store'
import { loadAllTexts } from '@/i18n/dictionary'
import { initRoutes } from '@/navigation/routeInit'

let customerCode: typeof import('./customerCode') | undefined

/** Loads and registers all pages. Fails if the code doesn't arrive; the next call tries again. */
async function loadRoutes() {
  const loaded = await import('./customerCode')
  if (!customerCode) {
    customerCode = loaded
    loaded.install()
    // If the customer is signing in, the pages are set up later, when their rights are known.
    if (getState().app.userIsAuthorized === false) initRoutes()
  }
  return loaded
}

/**
 * Ends when the main page can be drawn at once. If texts, frame or page fail to load here, they are loaded again later.
 */
async function loadAll() {
  await Promise.all([loadRoutes().then(code => code.prepareMainPage()), loadAllTexts().catch(() => undefined)])
}

/** The code that is loaded after the first download. */
export const laterCode = {
  loadRoutes,
  hasRoutes: () => customerCode !== undefined,
  loadAll,
  /** Undefined until its code is loaded. Nothing is shared before that. */
  omniSync: () => customerCode?.omniSync,
}
