import { getState } from '@/core/store/store'
import { loadAllTexts } from '@/i18n/dictionary'
import { initRoutes } from '@/navigation/routeInit'

let customerCode: typeof import('./customerCode') | undefined

/** After it every page is known. It fails when the code doesn't arrive; the next call asks again. */
async function loadRoutes() {
  const loaded = await import('./customerCode')
  if (!customerCode) {
    customerCode = loaded
    loaded.install()
    // For a customer who signs in the pages are worked out when his rights are there.
    if (getState().app.userIsAuthorized === false) initRoutes()
  }
  return loaded
}

/** Ends when the main page can be drawn at once. Texts, frame and page make up for their own failure later. */
async function loadAll() {
  await Promise.all([loadRoutes().then(code => code.prepareMainPage()), loadAllTexts().catch(() => undefined)])
}

/** What comes after the first download. */
export const laterCode = {
  loadRoutes,
  loadAll,
  /** Nothing is shared before the code for it is there. */
  omniSync: () => customerCode?.omniSync,
}
