/** Runs the function at most once in `wait` milliseconds; the last call made in between runs when they are over. */
export function throttle<Args extends readonly unknown[]>(run: (...args: Args) => void, wait: number) {
  let isWaiting = false
  let next: Args | undefined
  const throttled = (...args: Args) => {
    if (isWaiting) {
      next = args
      return
    }
    isWaiting = true
    setTimeout(() => {
      isWaiting = false
      const missed = next
      next = undefined
      if (missed) throttled(...missed)
    }, wait)
    run(...args)
  }
  return throttled
}
