import { appLoaderActions, appLoaderConstants, type LoaderType, loaderPriority } from './appLoaderSlice'

const { LoaderTypes } = appLoaderConstants

/** A shorter wait shows no loader. All times are in milliseconds. */
const showDelay = 300
/** A loader that was shown is hidden no earlier than this after its opening. */
const minimumTime = 1800
const fadeTime = 300
const appearTime = 50
const pageFinishDelay = 1000

const pageDataId = 'AppLoader.fetchPageData'
const welcomeId = 'welcomeLoader'

interface OpenLoader {
  readonly id: string | undefined
  readonly type: LoaderType
  openTime: number
  timeoutId?: ReturnType<typeof setTimeout> | undefined
  hiding: boolean
}

/** The open loaders in the order of their opening. */
let queue: readonly OpenLoader[] = []
let overlayStep: ReturnType<typeof setTimeout> | undefined

const wait = (milliseconds: number) => new Promise(resolve => setTimeout(resolve, milliseconds))
const priorityOf = (loader: OpenLoader) => loaderPriority[loader.type]

/** Cancels the next step of an older change of the overlay, which would undo the newest one. */
function nextOverlayStep(delay: number, run: () => void) {
  clearTimeout(overlayStep)
  overlayStep = setTimeout(run, delay)
}

function showOverlay(type: LoaderType) {
  appLoaderActions.prepareToShowLoader(type)
  nextOverlayStep(appearTime, () => appLoaderActions.showLoader())
}

function hideOverlay() {
  appLoaderActions.prepareToHideLoader()
  nextOverlayStep(fadeTime, () => appLoaderActions.hideLoader())
}

function switchOverlay(type: LoaderType) {
  appLoaderActions.prepareToHideLoader()
  nextOverlayStep(fadeTime, () => showOverlay(type))
}

function open(type: LoaderType, id?: string, immediate = false): OpenLoader {
  if (queue.length === 0) startPageLoading()
  const delay = immediate ? 0 : showDelay
  const loader: OpenLoader = { id, type, openTime: Date.now() - (showDelay - delay), hiding: false }
  if (!queue.some(other => priorityOf(other) <= priorityOf(loader))) {
    loader.timeoutId = setTimeout(() => {
      if (!queue.some(other => priorityOf(other) < priorityOf(loader))) showOverlay(type)
    }, delay)
  }
  queue = [...queue, loader]
  return loader
}

function showLoader(type: LoaderType = LoaderTypes.LOCAL, id?: string, immediate = false) {
  open(type, id, immediate)
}

/** If no loader of that id has the given type, the least important one is taken. One that closes already comes last. */
function findOpen(id: string | undefined, type: LoaderType): OpenLoader | undefined {
  const candidates = queue.filter(loader => loader.id === id)
  return (
    candidates.find(loader => loader.type === type && !loader.hiding) ??
    candidates.sort((one, other) => Number(one.hiding) - Number(other.hiding) || priorityOf(other) - priorityOf(one))[0]
  )
}

const removeFromQueue = (loader: OpenLoader) => {
  queue = queue.filter(other => other !== loader)
}

/** When a loader closes before it was shown, its timer has to show another open loader of the same type. */
function handOverTimer({ type, timeoutId, openTime }: OpenLoader) {
  if (timeoutId === undefined) return
  const nextOwner = queue.find(other => other.type === type)
  if (nextOwner) Object.assign(nextOwner, { timeoutId, openTime })
  else clearTimeout(timeoutId)
}

function removeFromScreen(loader: OpenLoader) {
  if (!queue.includes(loader)) return
  removeFromQueue(loader)
  const [next] = [...queue].sort((one, other) => priorityOf(one) - priorityOf(other))
  if (!next) hideOverlay()
  else if (priorityOf(next) > priorityOf(loader)) switchOverlay(next.type)
}

async function hideLoader(id?: string, type: LoaderType = LoaderTypes.LOCAL): Promise<void> {
  const loader = findOpen(id, type)
  if (loader) await close(loader)
}

async function close(loader: OpenLoader): Promise<void> {
  loader.hiding = true
  const elapsed = Date.now() - loader.openTime
  if (elapsed < showDelay) {
    removeFromQueue(loader)
    if (queue.length === 0) {
      hideOverlay()
      finishPageLoading()
    }
    handOverTimer(loader)
    return
  }
  await wait(elapsed > minimumTime ? appearTime : minimumTime - elapsed)
  removeFromScreen(loader)
}

/** Removes the page's loaders that have no work left and only stay for their time. */
function clearTheWay() {
  for (const loader of queue) {
    if (loader.hiding && (loader.type === LoaderTypes.PAGE || loader.type === LoaderTypes.LOCAL))
      removeFromScreen(loader)
  }
}

function startPageLoading() {
  appLoaderActions.startPageLoading()
}

function finishPageLoading() {
  setTimeout(() => {
    if (queue.length === 0) appLoaderActions.finishPageLoading()
  }, pageFinishDelay)
}

/**
 * The loader of the client's start. It takes the place of the splash of the HTML page, which looks alike, so its time
 * counts from there.
 */
function showStartLoader() {
  const loader = open(LoaderTypes.MAIN, undefined, true)
  const [splash] = performance.getEntriesByType('paint')
  if (splash) loader.openTime = performance.timeOrigin + splash.startTime - showDelay
}

const isAwaitable = (entry: unknown): entry is PromiseLike<unknown> =>
  typeof entry === 'object' && entry !== null && 'then' in entry && typeof entry.then === 'function'

/** Shows a loader until all requests of the page have settled. Never rejects. */
async function fetchPageData(requests?: unknown): Promise<void> {
  const awaited = [requests].flat().filter(isAwaitable)
  const loader = open(LoaderTypes.LOCAL, pageDataId)
  await Promise.allSettled(awaited)
  await close(loader)
}

/** Shows loaders while the customer has to wait. Each one is closed by the id and type that it was opened with. */
export const AppLoader = {
  showLoader,
  hideLoader,
  showStartLoader,
  showMainLoader: (immediate = false) => showLoader(LoaderTypes.MAIN, undefined, immediate),
  hideMainLoader: () => hideLoader(undefined, LoaderTypes.MAIN),
  showPageLoader: (id?: string, immediate = false) => showLoader(LoaderTypes.PAGE, id, immediate),
  hidePageLoader: (id?: string) => hideLoader(id, LoaderTypes.PAGE),
  showWelcomeLoader: () => showLoader(LoaderTypes.WELCOME, welcomeId, true),
  hideWelcomeLoader: () => hideLoader(welcomeId, LoaderTypes.WELCOME),
  showLocalLoader: (id?: string, immediate = false) => showLoader(LoaderTypes.LOCAL, id, immediate),
  fetchPageData,
  clearTheWay,
  startPageLoading,
  finishPageLoading,
}
