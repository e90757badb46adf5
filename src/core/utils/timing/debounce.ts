/**
 * Calls `action` once the calls have paused for `wait` ms, with the latest arguments; with `immediate` at the first
 * call of a burst instead. Each call returns the result of the last run.
 */
export function debounce<Args extends readonly unknown[], Result>(
  action: (...args: Args) => Result,
  wait: number,
  immediate = false,
): (...args: Args) => Result | undefined {
  let timer: ReturnType<typeof setTimeout> | undefined
  let result: Result | undefined
  return (...args) => {
    if (immediate && timer === undefined) result = action(...args)
    clearTimeout(timer)
    timer = setTimeout(() => {
      timer = undefined
      if (!immediate) result = action(...args)
    }, wait)
    return result
  }
}
