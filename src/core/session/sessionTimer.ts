/**
 * Counts a session down in seconds and tells the listeners of timerStart, timerTick and timerStop
 * about it. A new timer needs reinit before startSessionTimer, or it ends at its first tick, which
 * comes at once. A tick schedules the next step, and that step works out the rest from timeStart
 * and the static values, so restart can begin the count anew without touching the wait under way.
 */
type Listener = (data: object) => void

/** Counts down the rest of the session once a second. What the customer does restarts it. */
export class SessionTimer {
  sessionExpirationTime = 0
  sessionExpirationTimeBeforeTimer = 0
  sessionExpirationTimeStatic = 0
  sessionExpirationTimeBeforeTimerStatic = 0
  hasTimeBeforeTimer = false
  timeStart = 0
  private timer: ReturnType<typeof setTimeout> | undefined
  private readonly listeners = new Map<string, Listener[]>()

  /** The lifetime and the time before the warning period, both in seconds. */
  reinit(sessionTime: number, timeBeforeTimer: number, hasTimeBeforeTimer: boolean) {
    this.sessionExpirationTimeStatic = sessionTime
    this.sessionExpirationTimeBeforeTimerStatic = timeBeforeTimer
    this.hasTimeBeforeTimer = hasTimeBeforeTimer
    this.updateTimers(sessionTime, timeBeforeTimer)
  }

  /**
   * Schedules nothing itself. With a lifetime of 60 and a start 10 seconds back, the rest reads 60
   * until the next step, then 50 or 49.
   */
  restart(timeStart = Date.now()) {
    this.timeStart = timeStart
    this.updateTimers(this.sessionExpirationTimeStatic, this.sessionExpirationTimeBeforeTimerStatic)
  }

  subscribe(event: string, listener: Listener) {
    // Builds a new array, so a listener that subscribes another one doesn't change the loop of a
    // trigger under way.
    this.listeners.set(event, [...(this.listeners.get(event) ?? []), listener])
  }

  /** Removes the event's last listener. */
  unsubscribe(event: string) {
    this.listeners.set(event, (this.listeners.get(event) ?? []).slice(0, -1))
  }

  trigger(event: string, data: object = {}) {
    for (const listener of this.listeners.get(event) ?? []) listener(data)
  }

  startSessionTimer() {
    this.timeStart = Date.now()
    this.trigger('timerStart')
    this.tick()
  }

  updateTimers(sessionTime: number, timeBeforeTimer: number) {
    this.sessionExpirationTime = sessionTime
    this.sessionExpirationTimeBeforeTimer = timeBeforeTimer
  }

  stopSessionTimer() {
    this.updateTimers(0, 0)
    this.hasTimeBeforeTimer = false
    if (this.timer === undefined) return
    clearTimeout(this.timer)
    this.trigger('timerStop')
  }

  private tick() {
    // Without this, a second start would leave two waits running side by side.
    clearTimeout(this.timer)
    try {
      const { sessionExpirationTime, sessionExpirationTimeBeforeTimer, hasTimeBeforeTimer } = this
      this.trigger('timerTick', { sessionExpirationTime, sessionExpirationTimeBeforeTimer, hasTimeBeforeTimer })
    } catch {
      // A failing listener ends the count: no step is scheduled and timerStop isn't sent.
      return
    }
    if (this.sessionExpirationTime > 0 || (this.hasTimeBeforeTimer && this.sessionExpirationTimeBeforeTimer > 0)) {
      this.timer = setTimeout(() => this.countDown(), 1000)
    } else {
      this.trigger('timerStop')
    }
  }

  /** Computes the rest from the time of the start, so that late ticks don't add up. */
  private countDown() {
    const elapsed = Math.floor((Date.now() - this.timeStart) / 1000)
    // The first value may fall below zero: a lifetime of 3 after 5 seconds gives -2, which counts
    // as over just like 0.
    this.updateTimers(
      this.sessionExpirationTimeStatic - elapsed,
      Math.max(0, this.sessionExpirationTimeBeforeTimerStatic - elapsed),
    )
    this.tick()
  }
}

export const sessionTimer = new SessionTimer()
