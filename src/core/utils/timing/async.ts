export const timeout = (ms = 500): Promise<void> => new Promise(resolve => setTimeout(resolve, ms))

/** Fails when the promise has not settled in time. What it waits for goes on: use it only where that does no harm. */
export function withinTime<Result>(promise: Promise<Result>, ms: number): Promise<Result> {
  return new Promise((resolve, reject) => {
    const timer = setTimeout(() => reject(new Error(`Not done within ${ms} ms`)), ms)
    promise.then(resolve, reject).finally(() => clearTimeout(timer))
  })
}

/** Long enough for a slow phone to have drawn the page and taken the first tap. */
const restTime = 1500

/** Does work that can wait, once the page is idle. */
export async function whenIdle(work: () => void): Promise<void> {
  await timeout(restTime)
  // Safari has no such call.
  if ('requestIdleCallback' in globalThis) requestIdleCallback(work, { timeout: 5000 })
  else work()
}
