import { type ComponentType, type LazyExoticComponent, lazy } from 'react'
import { ports } from '../ports'

/** A component that is fetched when it is first shown. After a failure it is fetched again the next time. */
export function retryingLazy<Props>(load: () => Promise<ComponentType<Props>>) {
  let ready: ComponentType<Props> | undefined
  /** Stays the same while it is on screen: React would mount another component from the beginning. */
  let shown: ComponentType<Props> | LazyExoticComponent<ComponentType<Props>> | undefined

  function get() {
    shown ??=
      ready ??
      lazy(async () => {
        try {
          return { default: await load() }
        } catch (error) {
          shown = undefined
          await ports.renewIfReplaced(error)
          throw error
        }
      })
    return shown
  }
  /** Fetches the component ahead, so that it opens at once: React keeps a loader on screen for at least 300 ms. */
  get.prepare = async () => {
    ready ??= await load().catch(() => undefined)
  }
  return get
}
