import { isPageReloaded } from '@/core/storage/sessionStore'
import { getState } from '@/core/store/store'
import { AppLoader } from '@/platform/loader/appLoader'
import { laterCode } from './laterCode'

/** In milliseconds. If a file is still missing so soon after a reload, another one would not bring it either. */
const shortestLife = 60_000
/** In milliseconds. The customer waits for the new page while their drafts are sent. */
const longestSend = 3000

const isJustReloaded = () => isPageReloaded && performance.now() < shortestLife

/** Whether the server answers and no longer has the file. Some browsers don't name the file: then any answer will do. */
async function isReplaced(error: unknown): Promise<boolean> {
  const file = /(https?:\/)?\/\S+\.(js|css)\b/.exec(String(error))?.[0]
  const answer = await fetch(file ?? location.pathname, { method: 'HEAD', cache: 'no-store' }).catch(() => undefined)
  if (!answer) return false
  if (!file) return answer.ok
  const isPage = answer.headers.get('content-type')?.includes('text/html') === true
  return answer.status === 404 || answer.status === 410 || (answer.ok && isPage)
}

/**
 * Called with the failure of a download. If a new version of the client has replaced the file, the page is loaded anew
 * at its address, and the promise never resolves. An open code window stays: its document would be lost.
 */
export async function renewIfReplaced(error: unknown): Promise<void> {
  if (isJustReloaded() || getState().confirmation.visible || !(await isReplaced(error))) return
  AppLoader.showMainLoader()
  // The customer's drafts come back with the page.
  await laterCode.omniSync()?.sendDrafts(longestSend)
  location.reload()
  await new Promise(() => undefined)
}
