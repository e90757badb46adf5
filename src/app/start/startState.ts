let isStarting = true

/** Whether the first page is still awaited. */
export const startState = {
  isStarting: (): boolean => isStarting,
  set(starting: boolean) {
    isStarting = starting
  },
}
