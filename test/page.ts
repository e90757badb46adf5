import { afterAll, vi } from 'vitest'
import { builtinEnvironments } from 'vitest/runtime'

declare global {
  /** The timers of the current test file. Those that still run are held by Node. */
  var startedTimers: Set<WeakRef<NodeJS.Timeout>> | undefined
}

/** Packages keep the timer functions that they find when they are loaded, so these are replaced once in a worker. */
function recordTimers() {
  const started = new Set<WeakRef<NodeJS.Timeout>>()
  const record =
    <Args extends readonly unknown[]>(start: (...args: Args) => NodeJS.Timeout) =>
    (...args: Args) => {
      const timer = start(...args)
      started.add(new WeakRef(timer))
      return timer
    }
  Object.assign(globalThis, { setTimeout: record(setTimeout), setInterval: record(setInterval) })
  return started
}

const happyDOM = {
  settings: {
    // A closed window is gone at once then.
    device: { prefersReducedMotion: 'reduce' },
    // No outside script runs here, and that is no news.
    handleDisabledFileLoadingAsSuccess: true,
  },
}

// The test files share workers, since loading the packages takes longer than most tests. Our own code is loaded anew
// for each file and gets a new page, so that no file sees what another has left.
vi.resetModules()
globalThis.startedTimers ??= recordTimers()
const timers = globalThis.startedTimers
// A file whose first line asks for jsdom has a page already.
const page =
  'document' in globalThis ? undefined : await builtinEnvironments['happy-dom'].setup(globalThis, { happyDOM })

afterAll(async () => {
  vi.useRealTimers()
  vi.unstubAllGlobals()
  for (const timer of timers) clearTimeout(timer.deref())
  timers.clear()
  await page?.teardown(globalThis)
})
