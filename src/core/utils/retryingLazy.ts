import { type ComponentType, type LazyExoticComponent, lazy } from 'react'

/** A component that is fetched when it is first shown. A failure is not kept: the next time it is fetched again. */
export function retryingLazy<Props>(load: () => Promise<ComponentType<Props>>) {
  let ready: ComponentType<Props> | undefined
  /** Stays the same for as long as it is on screen, or it would begin anew. */
  let shown: ComponentType<Props> | LazyExoticComponent<ComponentType<Props>> | undefined

  function get() {
    shown ??=
      ready ??
      lazy(async () => {
        try {
          return { default: await load() }
        } catch (error) {
          shown = undefined
          throw error
        }
      })
    return shown
  }
  /** Fetched before it is shown, it opens at once: React keeps a loader on screen for 300 ms at least. */
  get.prepare = async () => {
    ready = await load().catch(() => undefined)
  }
  return get
}
