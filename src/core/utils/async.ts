/** Lets a page that closes stop waiting: after `cancel` the promise fails, unless it has already settled. */
export function makeCancelable<Result>(promise: Promise<Result>) {
  let cancel: (reason?: unknown) => void = () => {}
  const cancelled = new Promise<never>((_, reject) => {
    cancel = reject
  })
  return { promise: Promise.race([promise, cancelled]), cancel }
}

export const timeout = (ms = 500): Promise<void> => new Promise(resolve => setTimeout(resolve, ms))
