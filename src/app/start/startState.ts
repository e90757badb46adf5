let isStarting = true

/** Whether the first page is still loading. */
export const startState = {
  isStarting: (): boolean => isStarting,
  set(starting: boolean) {
    isStarting = starting
  },
}
