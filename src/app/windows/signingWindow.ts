import { renewIfReplaced } from '../start/newVersion'

const load = () => import('../start/customerCode').then(code => code.loadSigningDialog())

/** The window in which documents are signed. It is fetched before a document is sent, so that it can't be missing. */
export const loadSigningWindow = () =>
  load().catch(async error => {
    await renewIfReplaced(error)
    throw error
  })

/** Fetches the window ahead: a new version may replace its files while the customer fills in a form. */
export const prepareSigningWindow = () => void load().catch(() => undefined)
