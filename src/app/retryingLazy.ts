import { type ComponentType, type LazyExoticComponent, lazy } from 'react'

/** A component that is fetched when it is first shown. A failure is not kept: the next time it is fetched again. */
export function retryingLazy<Props>(load: () => Promise<ComponentType<Props>>) {
  let fetched: LazyExoticComponent<ComponentType<Props>> | undefined
  return () => {
    fetched ??= lazy(async () => {
      try {
        return { default: await load() }
      } catch (error) {
        fetched = undefined
        throw error
      }
    })
    return fetched
  }
}
