export const timeout = (ms = 500): Promise<void> => new Promise(resolve => setTimeout(resolve, ms))

/** Long enough for a slow phone to have drawn the page and taken the first tap. */
const restTime = 1500

/** Does work that can wait, once the page is idle. */
export async function whenIdle(work: () => void): Promise<void> {
  await timeout(restTime)
  // Safari has no such call.
  if ('requestIdleCallback' in globalThis) requestIdleCallback(work, { timeout: 5000 })
  else work()
}
